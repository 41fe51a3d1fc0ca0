import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** What a line shows of its two quantities. */
export interface Quantities {
  /** On record when the stock was frozen. */
  readonly original?: number | null;
  /** Undefined until there is one to show. */
  readonly counted?: number | null;
  readonly isMatch: boolean;
}

/** An item in a bin of one storeroom: what should be there, and what was counted. Its controls stand at the end. */
@Component({
  selector: 'app-counted-line',
  imports: [TranslatePipe],
  template: `
    @let quantity = quantities();
    <span class="room">
      <b>{{ storeroomCode() }}</b>
      <span>{{ storeroomDescription() }}</span>
    </span>
    <ng-content select="[before]" />
    @if (quantity.isMatch) {
      <span class="material-icons-outlined match" aria-hidden="true">check</span>
    }
    @if (quantity.counted !== undefined && quantity.counted !== quantity.original) {
      <s [attr.aria-label]="'STOCKTAKE.ORIGINAL' | translate">{{ quantity.original }}</s>
    }
    <span class="quantity" [class.open]="quantity.counted === undefined && !quantity.isMatch">{{
      quantity.counted ?? quantity.original
    }}</span>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 52px;
      padding: var(--space-1) 0;
      border-top: 1px solid var(--color-line);
    }

    .room {
      display: grid;
      flex: 1;
      min-width: 0;
      font-size: var(--text-s);
      overflow-wrap: anywhere;

      b {
        text-transform: uppercase;
      }

      span {
        color: var(--color-ink-muted);
        font-size: var(--text-xs);
      }
    }

    .match {
      color: var(--color-green);
      font-size: 20px;
    }

    s {
      color: var(--color-ink-muted);
    }

    .quantity {
      font-size: var(--text-l);
      font-weight: 600;
      font-variant-numeric: tabular-nums;
    }

    .open {
      color: var(--color-ink-muted);
      font-weight: 400;
    }
  `,
})
export class CountedLineComponent {
  readonly storeroomCode = input.required<string>();
  readonly storeroomDescription = input<string | null>();
  readonly quantities = input.required<Quantities>();
}
