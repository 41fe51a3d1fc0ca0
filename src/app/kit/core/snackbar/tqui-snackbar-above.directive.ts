import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { observeResize } from '../../element-resize';

/** Their heights. Pages that wait out of sight have none. */
const footers = new Map<HTMLElement, number>();

function note(footer: HTMLElement, height: number): void {
  if (height) footers.set(footer, height);
  else footers.delete(footer);
  const highest = Math.max(0, ...footers.values());
  document.documentElement.style.setProperty('--tqui-snackbar-footer', `${highest}px`);
}

/** For the buttons at the end of a page: a snackbar stands above them, also when they come after it. */
@Directive({ selector: '[tquiSnackbarAbove]' })
export class TquiSnackbarAboveDirective {
  constructor() {
    const footer = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    observeResize(footer)
      .pipe(takeUntilDestroyed())
      .subscribe(() => note(footer, footer.offsetHeight));
    inject(DestroyRef).onDestroy(() => note(footer, 0));
  }
}
