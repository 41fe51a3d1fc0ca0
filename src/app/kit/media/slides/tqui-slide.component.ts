import { Component, input, TemplateRef, viewChild } from '@angular/core';

/** One page of `tqui-slides`. The classes go to the page that is shown. */
@Component({
  selector: 'tqui-slide',
  template: '<ng-template><ng-content /></ng-template>',
  host: { class: 'tqui-slide' },
})
export class TquiSlideComponent {
  // eslint-disable-next-line @angular-eslint/no-input-rename
  readonly slideClass = input('', { alias: 'class' });
  readonly freeModeClass = input('');
  readonly paginatedModeClass = input('');
  readonly contentTemplate = viewChild.required(TemplateRef);
}
