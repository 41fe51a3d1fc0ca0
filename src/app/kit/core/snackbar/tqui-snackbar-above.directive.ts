import { DestroyRef, Directive, ElementRef, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { observeResize } from '../../element-resize';
import { leaveUncovered, mayCover } from './snackbar-place';

/** For buttons at the end of a page, or floating there: a snackbar leaves them free, also when they come after it. */
@Directive({ selector: '[tquiSnackbarAbove]' })
export class TquiSnackbarAboveDirective {
  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    observeResize(element)
      .pipe(takeUntilDestroyed())
      .subscribe(() => leaveUncovered(element));
    inject(DestroyRef).onDestroy(() => mayCover(element));
  }
}
