import { afterRenderEffect, Directive, ElementRef, inject, input, output } from '@angular/core';

/** Stands after the last row of a list and says when it comes into view, anew after each change of the rows. */
@Directive({ selector: '[endInView]' })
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
