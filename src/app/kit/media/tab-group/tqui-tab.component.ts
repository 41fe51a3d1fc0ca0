import { booleanAttribute, Component, input, TemplateRef, viewChild } from '@angular/core';

/** One tab of a tab group, which shows its label and its content. */
@Component({
  selector: 'tqui-tab',
  template: '<ng-template><ng-content /></ng-template>',
  host: { class: 'tqui-tab' },
})
export class TquiTabComponent {
  readonly label = input('');
  /** Shown after the label unless empty. */
  readonly badge = input('');
  readonly disabled = input(false, { transform: booleanAttribute });
  /** Goes to the tab's page. */
  // eslint-disable-next-line @angular-eslint/no-input-rename
  readonly tabClass = input('', { alias: 'class' });
  readonly contentTemplate = viewChild.required(TemplateRef);
}
