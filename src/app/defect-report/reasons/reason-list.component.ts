import { Component, input, output } from '@angular/core';
import type { CodeOption } from '../records/defect-tables';
import { FormFieldComponent } from '../form-field/form-field.component';
import type { ReasonChoice } from './reason-choice';

/** The reasons to choose one of. What belongs to the chosen one stands under it: the content of this element, too. */
@Component({
  selector: 'app-reason-list',
  imports: [FormFieldComponent],
  template: `
    @for (option of options(); track option.value) {
      @let isSelected = option.value === choice().value();
      <button type="button" [attr.aria-pressed]="isSelected" (click)="select(option.value)">
        {{ option.title }}
        @if (isSelected) {
          <span class="material-icons-outlined" aria-hidden="true">check_circle</span>
        }
      </button>
      @if (isSelected) {
        @if (choice().isOther()) {
          <app-form-field [createField]="choice().othersInput" />
        }
        <ng-content />
      }
    }
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      justify-content: space-between;
      width: 100%;
      min-height: 48px;
      padding: var(--space-2) 0;
      color: inherit;
      font: inherit;
      text-align: start;
      background: none;
      border: 0;
      border-bottom: 1px solid var(--color-line);
    }

    [aria-pressed='true'] {
      color: var(--color-stone-text);
      font-weight: 600;
    }

    .material-icons-outlined {
      color: var(--color-stone);
    }

    app-form-field {
      padding: var(--space-3) 0;
    }
  `,
})
export class ReasonListComponent {
  readonly options = input.required<readonly CodeOption[]>();
  readonly choice = input.required<ReasonChoice>();
  /** A tap, also on the one that is chosen already. */
  readonly selected = output<string>();

  protected select(value: string): void {
    this.choice().choose(value);
    this.selected.emit(value);
  }
}
