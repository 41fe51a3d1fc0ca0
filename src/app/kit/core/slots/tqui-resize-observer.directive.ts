import { Directive, ElementRef, inject } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { observeResize } from '../../element-resize';

/** Reports each change of its element's size. */
@Directive({ selector: '[tquiResizeObserver]', host: { class: 'tqui-resize-observer' } })
export class TquiResizeObserverDirective {
  readonly tquiResize = outputFromObservable(
    observeResize(inject<ElementRef<HTMLElement>>(ElementRef).nativeElement),
  );
}
