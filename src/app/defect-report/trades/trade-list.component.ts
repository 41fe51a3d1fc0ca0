import { afterRenderEffect, Component, type ElementRef, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DefectTables } from '../records/defect-tables';
import { TradeChoice } from './trade-choice';

/** The trades to choose one of, which pulse until the usual one is known. The choice is kept by the form's `TradeChoice`. */
@Component({
  selector: 'app-trade-list',
  imports: [TranslatePipe],
  template: `
    @if (choice.isMissing()) {
      <p #missing role="alert">{{ 'DEFECT_REPORT.PLEASE_SELECT_A_TRADE' | translate }}</p>
    }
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

    p {
      width: 100%;
      color: var(--color-red);
    }
  `,
  host: { '[class.skeleton]': 'choice.isComing()', '[attr.aria-busy]': 'choice.isComing()' },
})
export class TradeListComponent {
  private readonly missing = viewChild<ElementRef<HTMLElement>>('missing');
  protected readonly choice = inject(TradeChoice);
  protected readonly tables = inject(DefectTables);

  constructor() {
    // The user may have scrolled on.
    afterRenderEffect(() => this.missing()?.nativeElement.scrollIntoView({ block: 'center' }));
  }
}
