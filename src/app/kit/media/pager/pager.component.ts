import {
  afterNextRender,
  afterRenderEffect,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  ViewEncapsulation,
} from '@angular/core';
import type { Swiper } from 'swiper';

/**
 * One slide at a time, turned by swiping. Slides are elements with the class "swiper-slide"; a picture in a
 * "swiper-zoom-container" can be pinched. The swipe gestures arrive a moment after the first slide.
 */
@Component({
  selector: 'tqui-pager',
  template: `<div class="swiper-wrapper"><ng-content /></div>`,
  styleUrl: './pager.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-pager swiper',
    // The page below has gestures of its own
    '(touchstart)': '$event.stopPropagation()',
    '(mousedown)': '$event.stopPropagation()',
  },
})
export class PagerComponent {
  readonly index = input(0);
  readonly slideCount = input.required<number>();

  /** A swipe is about to show this slide. */
  readonly indexChange = output<number>();

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly swiper = signal<Swiper | undefined>(undefined);

  constructor() {
    const destroyed = inject(DestroyRef);
    afterNextRender(async () => {
      const [{ Swiper }, { Zoom }] = await Promise.all([import('swiper'), import('swiper/modules')]);
      if (destroyed.destroyed) return;
      const swiper = new Swiper(this.host, { modules: [Zoom], zoom: true, initialSlide: this.index() });
      swiper.on('slideChangeTransitionStart', ({ activeIndex }) => this.indexChange.emit(activeIndex));
      destroyed.onDestroy(() => swiper.destroy());
      this.swiper.set(swiper);
    });
    afterRenderEffect(() => {
      const swiper = this.swiper();
      if (!swiper) return;
      if (swiper.slides.length !== this.slideCount()) swiper.update();
      if (swiper.activeIndex !== this.index()) swiper.slideTo(this.index());
    });
  }
}
