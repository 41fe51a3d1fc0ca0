import { Component, input, TemplateRef, viewChild } from '@angular/core';

/** One step of a stepper, which shows its content. */
@Component({
  selector: 'tqui-step',
  template: '<ng-template><ng-content /></ng-template>',
  host: { class: 'tqui-step' },
})
export class TquiStepComponent {
  readonly label = input('');
  /** What is read aloud for a completed step without a label: a tick stands in place of its number. */
  readonly name = input('');
  /** Unless set, the steps before the current one count as completed. */
  readonly completed = input<boolean | null>();
  readonly content = viewChild.required(TemplateRef);
}
