import { Component, ViewEncapsulation } from '@angular/core';

/** A short text in a box. */
@Component({
  selector: 'tqui-tag',
  template: '<ng-content />',
  styleUrl: './tqui-tag.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-tag' },
})
export class TquiTagComponent {}
