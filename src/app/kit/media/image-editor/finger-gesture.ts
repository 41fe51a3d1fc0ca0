import { distanceBetween, type Point } from './editor-geometry';

/** What an element learns of the fingers (or the mouse) on it, in the window's coordinates. */
export interface GestureHandler {
  press(point: Point): void;
  /** `spread`: how far a second finger is away, while there is one. */
  move(point: Point, spread?: number): void;
  release(): void;
}

/**
 * Follows the fingers that went down on an element, also where they leave it. The first finger leads: it ends the
 * gesture when it lifts. A second one only tells how far away it is, so that a resting palm neither draws nor ends a
 * stroke.
 */
export class FingerGesture {
  private readonly fingers = new Map<number, Point>();
  private listening?: AbortController;

  constructor(private readonly handler: GestureHandler) {}

  start(event: PointerEvent): void {
    event.preventDefault();
    event.stopPropagation();
    this.fingers.set(event.pointerId, toPoint(event));
    if (this.fingers.size > 1) return;
    this.listening = new AbortController();
    const { signal } = this.listening;
    document.addEventListener('pointermove', (move) => this.follow(move), { signal });
    document.addEventListener('pointerup', (up) => this.lift(up), { signal });
    document.addEventListener('pointercancel', (cancel) => this.lift(cancel), { signal });
    this.handler.press(toPoint(event));
  }

  stop(): void {
    this.listening?.abort();
    this.fingers.clear();
  }

  private follow(event: PointerEvent): void {
    if (!this.fingers.has(event.pointerId)) return;
    this.fingers.set(event.pointerId, toPoint(event));
    const [first, second] = this.fingers.values();
    this.handler.move(first, second && distanceBetween(first, second));
  }

  private lift(event: PointerEvent): void {
    const [leader] = this.fingers.keys();
    this.fingers.delete(event.pointerId);
    if (event.pointerId !== leader) return;
    this.stop();
    this.handler.release();
  }
}

const toPoint = ({ clientX, clientY }: MouseEvent): Point => ({ x: clientX, y: clientY });
