import { DestroyRef, Directive, inject, signal } from '@angular/core';

/** Lets a finger move its element left and up from where it rests, within the window. */
@Directive({
  selector: '[appDragging]',
  host: {
    '(touchstart)': 'start($event)',
    '[class.free-dragging]': 'isDragged()',
    '[style.transform]': 'transform()',
  },
})
export class DraggingDirective {
  protected readonly isDragged = signal(false);
  protected readonly transform = signal('');
  private offset = { x: 0, y: 0 };
  private dragging = new AbortController();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.dragging.abort());
  }

  protected start({ targetTouches: [finger] }: TouchEvent): void {
    const { x, y } = this.offset;
    const from = { x: finger.clientX - x, y: finger.clientY - y };
    this.dragging.abort();
    this.dragging = new AbortController();
    const { signal } = this.dragging;
    this.isDragged.set(true);
    document.addEventListener('touchmove', (event) => this.move(event, from), { signal, passive: false });
    for (const end of ['touchend', 'touchcancel'])
      document.addEventListener(end, () => this.drop(), { signal });
  }

  private move(event: TouchEvent, from: { x: number; y: number }): void {
    // The page beneath stays where it is.
    event.preventDefault();
    const [finger] = event.targetTouches;
    this.offset = {
      x: Math.max(70 - window.outerWidth, Math.min(0, finger.clientX - from.x)),
      y: Math.max(214 - window.outerHeight, Math.min(0, finger.clientY - from.y)),
    };
    this.transform.set(`translate3d(${this.offset.x}px, ${this.offset.y}px, 0)`);
  }

  private drop(): void {
    this.dragging.abort();
    this.isDragged.set(false);
  }
}
