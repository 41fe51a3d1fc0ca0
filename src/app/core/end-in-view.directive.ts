import { afterRenderEffect, Directive, ElementRef, inject, input, output } from '@angular/core';

/** Stands after the last row of a list and says when it comes into view, anew after each change of the rows. */
@Directive({
  selector: '[endInView]',
  // Laid over the last row: at the end of a list, a line without height can stay a fraction of a pixel out of view.
  host: { style: 'display: block; height: 40px; margin-top: -40px; pointer-events: none' },
})
export class EndInViewDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  /** The rows. */
  readonly endInView = input.required<readonly unknown[]>();
  readonly reached = output();

  constructor() {
    afterRenderEffect((onCleanup) => {
      this.endInView();
      const observer = new IntersectionObserver((entries) => {
        if (entries.some(({ isIntersecting }) => isIntersecting)) this.reached.emit();
      });
      observer.observe(this.element);
      onCleanup(() => observer.disconnect());
    });
  }
}
