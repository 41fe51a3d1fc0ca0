import { Component, computed, input, model, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiTextareaFieldComponent } from '../../../kit/fields/textarea-field/tqui-textarea-field.component';
import type { StaffRow } from '../../order/work-order';
import { StaffRowComponent } from './staff-row.component';

const LONGEST_NOTE = 120;

/** The last step before an order is passed on: a note for the colleague. */
@Component({
  selector: 'app-pass-note',
  imports: [StaffRowComponent, TquiButtonModule, TquiTextareaFieldComponent, TranslatePipe],
  template: `
    @let count = 'WORK_ORDER.CHARACTERS' | translate: { number: note().length };
    <h3>{{ 'WORK_ORDER.PASS_TO' | translate }}</h3>
    <app-staff-row [row]="person()" [workload]="false" />
    <tqui-textarea-field
      #field
      enterkeyhint="enter"
      [rows]="3"
      [label]="'WORK_ORDER.NOTE' | translate"
      [placeholder]="'WORK_ORDER.OPTIONAL' | translate"
      [value]="note()"
      [hint]="count"
      [errorMessage]="isTooLong() ? count : ''"
      (valueChanged)="note.set(field.value()); touched.emit()"
      (textareaFocused)="touched.emit()"
    />
    <tqui-flat-button color="primary" (buttonClick)="confirm()">{{
      'COMMON.CONFIRM' | translate
    }}</tqui-flat-button>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-4);
    }

    h3 {
      color: var(--color-ink-muted);
      font-size: var(--text-m);
      font-weight: 600;
    }

    app-staff-row {
      padding: var(--space-3) 0 var(--space-4);
    }

    tqui-flat-button {
      display: block;
      margin-top: var(--space-4);
    }
  `,
})
export class PassNoteComponent {
  private readonly field = viewChild.required(TquiTextareaFieldComponent);

  readonly person = input.required<StaffRow>();
  readonly note = model.required<string>();

  /** Leaving would lose something. */
  readonly touched = output();
  readonly confirmed = output();

  protected readonly isTooLong = computed(() => this.note().length > LONGEST_NOTE);

  protected confirm(): void {
    if (this.isTooLong()) void this.field().focus();
    else this.confirmed.emit();
  }
}
