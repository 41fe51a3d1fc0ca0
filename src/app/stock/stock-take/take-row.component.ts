import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiProgressBarComponent } from '../../kit/media/progress-bar/tqui-progress-bar.component';
import type { TakeRow } from './take-rows';

/** How far the counting of a bin or an item has come. */
@Component({
  selector: 'app-take-row',
  imports: [TquiProgressBarComponent, TranslatePipe],
  template: `
    @let group = row();
    <button type="button" (click)="chosen.emit()">
      <span class="main">
        <span class="code">
          {{ group.code }}
          @if (group.isDiscrepancy) {
            <span
              class="material-icons-outlined"
              role="img"
              [attr.aria-label]="'STOCKTAKE.DISCREPANCY' | translate"
              >assignment_late</span
            >
          }
        </span>
        <tqui-progress-bar
          [title]="group.description ?? ''"
          [unit]="(group.itemID === undefined ? 'STOCKTAKE.ITEMS' : 'STOCKTAKE.BINS') | translate"
          [max]="group.total"
          [value]="group.taken"
        />
      </span>
      <span class="material-icons-outlined chevron" aria-hidden="true">chevron_right</span>
    </button>
  `,
  styles: `
    button {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      width: 100%;
      padding: var(--space-3) var(--space-3) var(--space-3) var(--space-4);
      color: inherit;
      font: inherit;
      text-align: start;
      background: var(--color-paper);
      border: 0;
      /* Not below: the next row of the list may cover part of a pixel of this one. */
      border-top: 1px solid var(--color-line);
    }

    .main {
      flex: 1;
      min-width: 0;
    }

    .code {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    .material-icons-outlined {
      color: var(--color-stone);
      font-size: 18px;
    }

    .chevron {
      flex: none;
      font-size: 24px;
    }
  `,
})
export class TakeRowComponent {
  readonly row = input.required<TakeRow>();
  readonly chosen = output();
}
