/** Taps that follow each other within this many milliseconds and pixels are those of one hurried finger. */
const SOON = 500;
const NEAR = 24;

type Click = Pick<PointerEvent, 'clientX' | 'clientY' | 'detail' | 'pointerType' | 'timeStamp'>;

export interface Tap extends Click {
  /** What the tap is meant for, with all that is in it. */
  readonly control: Element;
}

/** What a click on `hit` is meant for: a finger that hurries means what it has hit first. */
export function meantFor(click: Click, hit: Element, last?: Tap): Element {
  const follows =
    last &&
    // The events' own time: a slow phone delivers them late.
    click.timeStamp - last.timeStamp <= SOON &&
    Math.hypot(click.clientX - last.clientX, click.clientY - last.clientY) <= NEAR &&
    // With a mouse two quick clicks are wanted, unless they are a double one.
    (click.pointerType !== 'mouse' || click.detail > 1);
  return follows ? last.control : hit;
}

/**
 * One tap does one thing: the second one of a double tap does nothing to what has just appeared or been uncovered in its
 * place. What was hit first keeps them all, whatever it shows by then.
 */
export function letOneTapDoOneThing(): void {
  let last: Tap | undefined;
  const judge = (click: PointerEvent) => {
    // Keyboard, screen readers and the app itself click without a count; a label clicks its box in the same moment.
    if (!click.detail || click.timeStamp === last?.timeStamp) return;
    const target = click.target as Element;
    const control = meantFor(click, target.closest('a, button, label') ?? target, last);
    const { clientX, clientY, detail, pointerType, timeStamp } = click;
    last = { clientX, clientY, detail, pointerType, timeStamp, control };
    if (control.contains(target)) return;
    click.preventDefault();
    click.stopImmediatePropagation();
  };
  addEventListener('click', judge, { capture: true });
}
