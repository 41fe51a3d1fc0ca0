import { Directive } from '@angular/core';

/** Marks what a kit component shows in its trailing slot. */
@Directive({ selector: '[tquiSuffix]', host: { class: 'tqui-suffix' } })
export class TquiSuffixDirective {}
