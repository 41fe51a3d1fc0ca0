import { computed, signal } from '@angular/core';
import { InputAreaField } from '../form-field/form-field';

/** Another reason, in the user's own words. */
const OTHER = 'O';

/** One reason of a code table, as a form holds it. */
export class ReasonChoice {
  /** Its code; empty for none. */
  readonly value = signal('');
  readonly othersInput = new InputAreaField('DEFECT_REPORT.OTHER_REASON_LABEL');

  readonly isOther = computed(() => this.value() === OTHER);
  /** What the user has written, where that is asked for. */
  readonly remark = computed(() => (this.isOther() ? this.othersInput.value() : ''));
  readonly isComplete = computed(() => !!this.value() && (!this.isOther() || !!this.remark().trim()));

  choose(value: string): void {
    this.value.set(value);
    this.othersInput.value.set('');
  }
}
