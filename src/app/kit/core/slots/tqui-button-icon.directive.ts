import { Directive } from '@angular/core';

/** Marks an icon that a button shows before its label. */
@Directive({ selector: '[tquiButtonIcon]', host: { class: 'tqui-button-icon', 'aria-hidden': 'true' } })
export class TquiButtonIconDirective {}
