import { isOnScreen } from './pages/is-on-screen';

/** Taps that follow each other within this many milliseconds and pixels are those of one hurried finger. */
const SOON = 500;
const NEAR = 24;
/** After so long whoever taps on has seen what their last tap has uncovered, and means it. */
const AWARE = 1000;

/** What is tapped as a whole: what the keyboard reaches, and the rows of a list. */
const CONTROLS = 'a, button, label, summary, [tabindex="0"], [role=listitem]';
/**
 * What is one control to a finger although it is made of many, or made anew by a tap: whatever is marked so, and the month
 * of a calendar, which the toolkit builds.
 */
const ONE_CONTROL = '[data-one-control], mat-month-view';
/** The sheet is its next sibling. A list that closes by a tap beside it has a transparent one. */
const SHEET_BACKDROP = '.cdk-overlay-backdrop:not(.cdk-overlay-transparent-backdrop)';

interface Place {
  readonly x: number;
  readonly y: number;
}

export interface Tap extends Place {
  /** The event's own: a slow phone delivers it late. */
  readonly timeStamp: number;
  readonly control: Element;
  /** It does nothing, but the finger is still at it. */
  readonly isDisabled?: boolean;
  /** With a mouse two quick clicks are wanted, unless they are a double one. */
  readonly isSingleClick?: boolean;
}

type Boxes = ReadonlyMap<Element, Pick<DOMRect, 'left' | 'top' | 'right' | 'bottom'>>;

/** What is remembered of a finger that taps on and on. */
export interface Finger {
  readonly last: Tap;
  /** The last one that counted, and where everything on screen stood then. */
  readonly counted: Tap;
  readonly onScreen: Boxes;
}

/** The finger after a tap, which counts if it is `counted` by then. */
export function follow(tap: Tap, finger: Finger | undefined, look: () => Boxes): Finger {
  const goesOn =
    finger && !tap.isSingleClick && tap.timeStamp - finger.last.timeStamp <= SOON && isNear(tap, finger.last);
  if (goesOn && tap.isDisabled) {
    // Whoever still taps what does nothing by now has seen nothing new.
    const counted = { ...finger.counted, timeStamp: tap.timeStamp };
    return { ...finger, last: tap, counted };
  }
  if (goesOn && !isMeant(tap, finger)) return { ...finger, last: tap };
  return { last: tap, counted: tap, onScreen: look() };
}

/** What was tapped first keeps all taps, whatever it shows by then; what the user has just seen beside it gets them later. */
function isMeant({ control, timeStamp, x, y }: Tap, { counted, onScreen }: Finger): boolean {
  const met = counted.control;
  // While a page slides in, a tap meets only what holds it.
  if (met.contains(control)) return true;
  // Where a sheet hasn't come to yet, it meets what lies behind the sheet.
  if (met.matches(SHEET_BACKDROP) && met.nextElementSibling?.contains(control)) return true;
  const box = onScreen.get(control);
  if (!box || timeStamp - counted.timeStamp < AWARE) return false;
  // Else it has moved there since.
  const beside = Math.max(box.left - x, 0, x - box.right);
  const above = Math.max(box.top - y, 0, y - box.bottom);
  return Math.hypot(beside, above) <= NEAR;
}

const isNear = (one: Place, other: Place) => Math.hypot(one.x - other.x, one.y - other.y) <= NEAR;

const controlAt = (target: Element) => target.closest(ONE_CONTROL) ?? target.closest(CONTROLS) ?? target;

/** Where everything stands that the user sees, or would see without the sheet in front of it. */
function boxesOnScreen(): Boxes {
  const boxes = new Map<Element, DOMRect>();
  for (const control of document.querySelectorAll(`${CONTROLS}, ${ONE_CONTROL}`)) {
    const box = control.getBoundingClientRect();
    const isInView = box.bottom > 0 && box.top < innerHeight && box.right > 0 && box.left < innerWidth;
    // A page that is about to slide in stands there already, and can't be seen yet.
    const isToCome = control.closest('.ion-page-invisible');
    if (isInView && !isToCome && isOnScreen(control)) boxes.set(control, box);
  }
  return boxes;
}

/**
 * One tap does one thing: the second one of a double tap does nothing to what has just appeared or been uncovered in its
 * place. Somebody who taps on gets there after a second if it was on screen all the time, else after a short rest.
 */
export function letOneTapDoOneThing(): void {
  let finger: Finger | undefined;
  let pressed: Place | undefined;

  const counts = (event: PointerEvent) => {
    const { x, y, timeStamp, pointerType, detail } = event;
    const control = controlAt(event.target as Element);
    const isSingleClick = pointerType === 'mouse' && detail === 1;
    const tap: Tap = { x, y, timeStamp, control, isDisabled: isDisabled(event), isSingleClick };
    finger = follow(tap, finger, boxesOnScreen);
    return finger.counted === tap;
  };

  const onPress = (event: PointerEvent) => {
    // A second finger makes it a gesture.
    pressed = event.isPrimary ? event : undefined;
  };
  const onRelease = (event: PointerEvent) => {
    // Of these taps no click tells.
    if (isDisabled(event) && pressed && isNear(pressed, event)) counts(event);
  };
  const onClick = (event: PointerEvent) => {
    // Keyboard, screen readers and the app itself click without a count.
    if (!event.detail) return;
    // In the same moment a label clicks its box, and an older web view what is around a disabled button.
    const last = finger?.last;
    if (event.timeStamp === last?.timeStamp ? !last.isDisabled : counts(event)) return;
    event.preventDefault();
    event.stopImmediatePropagation();
  };
  addEventListener('pointerdown', onPress, { capture: true });
  addEventListener('pointerup', onRelease, { capture: true });
  addEventListener('click', onClick, { capture: true });
}

const isDisabled = ({ target }: Event) => !!(target as Element).closest(':disabled');
