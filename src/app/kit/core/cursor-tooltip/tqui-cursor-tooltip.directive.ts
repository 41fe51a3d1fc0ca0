import { createGlobalPositionStrategy, createOverlayRef, type OverlayRef } from '@angular/cdk/overlay';
import { ComponentPortal } from '@angular/cdk/portal';
import {
  ApplicationRef,
  computed,
  DestroyRef,
  Directive,
  effect,
  inject,
  input,
  inputBinding,
  untracked,
} from '@angular/core';
import { onPageEvent } from '../overlay/on-page-event';
import { inOwnLayer } from '../overlay/tqui-overlay';
import { TquiCursorTooltipComponent } from './tqui-cursor-tooltip.component';

const DISTANCE = 12;

/** Shows a hint, unless it is empty, that follows the pointer while `isTooltipDisplaying` is true. */
@Directive({ selector: '[tquiCursorTooltip]', host: { '(mouseenter)': 'enter($event)' } })
export class TquiCursorTooltipDirective {
  // The app-wide overlay container, also inside a scoped one
  private readonly injector = inject(ApplicationRef).injector;

  readonly tooltipHintText = input('');
  readonly isTooltipDisplaying = input(false);

  private readonly isShown = computed(() => this.isTooltipDisplaying() && !!this.tooltipHintText());
  private readonly position = createGlobalPositionStrategy(this.injector)
    .left(`${DISTANCE}px`)
    .top(`${DISTANCE}px`);
  private overlay: OverlayRef | undefined;

  constructor() {
    effect(() => {
      const isShown = this.isShown();
      untracked(() => (isShown ? this.open() : this.close()));
    });
    // A finger never leaves what it has touched.
    onPageEvent('ionViewWillLeave', () => this.close());
    inject(DestroyRef).onDestroy(() => this.close());
  }

  protected enter(event: MouseEvent): void {
    // Back on a page that was left with the hint open
    if (this.isShown() && !this.overlay) this.open();
    this.follow(event);
  }

  private open(): void {
    const text = this.tooltipHintText();
    this.overlay = createOverlayRef(this.injector, { ...inOwnLayer, positionStrategy: this.position });
    this.overlay.attach(
      new ComponentPortal(TquiCursorTooltipComponent, null, null, null, [
        inputBinding('tooltipHintText', () => text),
      ]),
    );
    this.overlay.overlayElement.style.pointerEvents = 'none';
    window.addEventListener('mousemove', this.follow, { passive: true });
  }

  private close(): void {
    window.removeEventListener('mousemove', this.follow);
    this.overlay?.dispose();
    this.overlay = undefined;
  }

  /** Right of and below the pointer, as far as the screen has room. */
  private readonly follow = ({ clientX, clientY }: MouseEvent): void => {
    const width = this.overlay?.overlayElement.offsetWidth ?? 0;
    const left = Math.min(clientX + DISTANCE, window.innerWidth - width);
    this.position.left(`${left}px`).top(`${clientY + DISTANCE}px`);
    this.overlay?.updatePosition();
  };
}
