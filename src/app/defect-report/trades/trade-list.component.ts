import { Component, inject } from '@angular/core';
import { DefectTables } from '../records/defect-tables';
import { TradeChoice } from './trade-choice';

/** The trades to choose one of. What is chosen stands in the `TradeChoice` of the form around it. */
@Component({
  selector: 'app-trade-list',
  template: `
    @for (trade of tables.tradeData(); track trade.code) {
      <button
        type="button"
        [attr.aria-pressed]="trade.code === choice.code()"
        (click)="choice.choose(trade.code)"
      >
        {{ trade.description }}
      </button>
    }
  `,
  styleUrl: './choice-button.scss',
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      margin-top: var(--space-3);
    }
  `,
})
export class TradeListComponent {
  protected readonly choice = inject(TradeChoice);
  protected readonly tables = inject(DefectTables);
}
