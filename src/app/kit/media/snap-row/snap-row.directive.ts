import { afterRenderEffect, DestroyRef, Directive, ElementRef, inject, input, output } from '@angular/core';
import { debounce } from '../../debounce';
import { observeResize } from '../../element-resize';

/** How long a row has to lie still before it counts as having come to rest. */
const REST = 120;

/**
 * A row of pages that the finger scrolls and the index of the page in front moves. The browser does the scrolling;
 * the element's style says whether pages snap. It needs a position of its own and no children but the pages.
 */
@Directive({ selector: '[tquiSnapRow]', host: { '(scroll)': 'follow()' } })
export class SnapRowDirective {
  readonly index = input.required<number>();
  readonly pageCount = input.required<number>();
  /** Where in the row the page in front lies. */
  readonly align = input<'start' | 'center'>('center');

  /** The finger is bringing another page to the front. */
  readonly indexChange = output<number>();

  private readonly row = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly settle = debounce(() => this.comeToRest(), REST);
  /** The row is on its way to `index`. */
  private isMoving = false;
  /** A finger took hold of it on its way: what passes before `index` has come to the front isn't the finger's doing. */
  private isCaught = false;
  /** Only then do the pages that pass mean anything: a new width or another layout scrolls the row, too. */
  private isMovedByUser = false;
  /** The row's width when it was last arranged; scrolling is told of before a new one is. */
  private width = 0;
  private isHeld = false;
  private shown?: number;
  /** What the page has been told of and not answered yet. */
  private reported?: number;

  constructor() {
    afterRenderEffect(() => {
      this.pageCount();
      // Read in any case: on a screen that is still out of sight nothing below asks for it.
      const index = this.index();
      const isTurned = this.shown !== undefined && this.shown !== index;
      if (isTurned) this.reported = undefined;
      this.arrange(isTurned ? 'auto' : 'instant');
    });
    const resized = observeResize(this.row).subscribe(() => this.arrange('instant'));
    inject(DestroyRef).onDestroy(() => resized.unsubscribe());
    this.heedTheUser();
  }

  /** Listeners that can't hold up the scrolling, which a template's can. */
  private heedTheUser(): void {
    const hold = (isHeld: boolean) => () => {
      this.isHeld = isHeld;
      this.isCaught ||= this.isMoving;
      this.isMoving = false;
      this.isMovedByUser = true;
      this.settle();
    };
    const passive = { passive: true };
    this.row.addEventListener('touchstart', hold(true), passive);
    this.row.addEventListener('touchend', hold(false), passive);
    this.row.addEventListener('touchcancel', hold(false), passive);
    this.row.addEventListener('wheel', hold(false), passive);
  }

  protected follow(): void {
    this.settle();
    if (!this.isMovedByUser || this.row.clientWidth !== this.width) return;
    const front = this.pageInFront();
    if (front === this.index()) this.isCaught = false;
    if (this.isCaught || front === (this.reported ?? this.index())) return;
    this.reported = front;
    this.indexChange.emit(front);
  }

  private comeToRest(): void {
    if (this.isHeld) return;
    if (this.isCaught) {
      // Where the finger has left it, after all
      this.isCaught = false;
      return this.follow();
    }
    this.isMoving = false;
    this.isMovedByUser = false;
    this.reported = undefined;
    // A page that nobody accepted goes back
    this.show('auto');
  }

  private arrange(behavior: ScrollBehavior): void {
    // On a screen that is kept out of sight everything measures nothing; it stays as it was
    const { clientWidth } = this.row;
    if (!clientWidth) return;
    if (clientWidth !== this.width) this.isMovedByUser = false;
    this.width = clientWidth;
    this.makeRoomAtTheEnds();
    this.show(behavior);
  }

  private show(behavior: ScrollBehavior): void {
    this.shown = this.index();
    const page = this.row.children[this.shown];
    if (!page || (!this.isMoving && this.pageInFront() === this.shown)) return;
    this.isMoving = true;
    this.isCaught = false;
    this.isMovedByUser = false;
    this.row.scrollTo({ left: this.placeOf(page as HTMLElement), behavior });
    this.settle();
  }

  /** As the first and the last page need it to lie in the middle, too; the style makes it their outer margin. */
  private makeRoomAtTheEnds(): void {
    const page = this.row.firstElementChild as HTMLElement | null;
    const room = page && this.align() === 'center' ? (this.row.clientWidth - page.offsetWidth) / 2 : 0;
    this.row.style.setProperty('--snap-row-end', `${room}px`);
  }

  private pageInFront(): number {
    const distances = Array.from(this.row.children, (page) =>
      Math.abs(this.placeOf(page as HTMLElement) - this.row.scrollLeft),
    );
    const least = Math.min(...distances);
    // Several pages share the end of the row, when it can't be scrolled further; the wanted one counts
    return distances[this.index()] === least ? this.index() : distances.indexOf(least);
  }

  /** How far the row has to be scrolled for this page to be in front. */
  private placeOf(page: HTMLElement): number {
    const { clientWidth, scrollWidth, firstElementChild } = this.row;
    const margin =
      this.align() === 'center'
        ? (clientWidth - page.offsetWidth) / 2
        : (firstElementChild as HTMLElement).offsetLeft;
    return Math.max(0, Math.min(page.offsetLeft - margin, scrollWidth - clientWidth));
  }
}
