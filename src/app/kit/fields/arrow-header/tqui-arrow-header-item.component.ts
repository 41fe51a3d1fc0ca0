import { Component, input, TemplateRef, viewChild, ViewEncapsulation } from '@angular/core';

/** One period of an arrow header, which shows it while it is the current one. */
@Component({
  selector: 'tqui-arrow-header-item',
  template: `
    <ng-template>
      <div class="tqui-arrow-header-item__title">{{ title() }}</div>
      <ng-content />
    </ng-template>
  `,
  encapsulation: ViewEncapsulation.None,
})
export class TquiArrowHeaderItemComponent {
  readonly title = input('');
  readonly template = viewChild.required(TemplateRef);
}
