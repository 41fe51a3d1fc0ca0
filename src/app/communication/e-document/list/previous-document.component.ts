import { Component, input, output } from '@angular/core';

/** An earlier payslip or tax form in its list. */
@Component({
  selector: 'app-previous-document',
  template: `
    <button type="button" (click)="opened.emit()">
      <span class="material-icons-outlined" aria-hidden="true">{{ icon() }}</span>
      {{ label() }}
    </button>
  `,
  styles: `
    :host {
      display: block;
    }

    button {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      width: 100%;
      min-height: 56px;
      padding: 0 var(--space-4);
      color: inherit;
      font: inherit;
      background: var(--color-paper);
      border: 0;
      border-radius: var(--radius-2);
    }

    .material-icons-outlined {
      color: var(--color-blue);
    }
  `,
})
export class PreviousDocumentComponent {
  readonly icon = input.required<string>();
  readonly label = input.required<string>();

  readonly opened = output();
}
