import { Directive, ElementRef, inject, input } from '@angular/core';
import type { AnyOption } from '../select-option';

/** Ties a row of the list to its option, so that the selected one can be brought into view. */
@Directive({ selector: '[tquiSelectPopoverOption]' })
export class TquiSelectPopoverOptionDirective {
  readonly option = input<AnyOption | null>(null, { alias: 'tquiSelectPopoverOption' });
  readonly elRef = inject<ElementRef<HTMLElement>>(ElementRef);
}
