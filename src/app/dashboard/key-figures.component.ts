import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

export interface KeyFigure {
  /** I18n key. */
  readonly label: string;
  readonly value: string | number;
}

/** Single numbers side by side, each under what it counts. */
@Component({
  selector: 'app-key-figures',
  imports: [TranslatePipe],
  template: `
    @for (figure of figures(); track figure.label) {
      <div>
        <p>{{ figure.label | translate }}</p>
        <strong>{{ figure.value }}</strong>
      </div>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      row-gap: var(--space-4);
      overflow: hidden;
      padding: var(--space-4) 0 0;
      text-align: center;
    }

    div {
      display: flex;
      flex: 1 0 0;
      flex-direction: column;
      gap: var(--space-1);
      justify-content: space-between;
      min-width: min-content;
      // None before the first of a row
      margin-left: -1px;
      padding: 0 var(--space-2);
      border-left: 1px solid var(--color-line);
    }

    p {
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
      line-height: var(--line-tight);
      text-wrap: balance;
    }

    strong {
      font-size: var(--text-xl);
    }
  `,
})
export class KeyFiguresComponent {
  readonly figures = input.required<readonly KeyFigure[]>();
}
