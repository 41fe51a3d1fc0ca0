/*
 * Draws one status column: a coloured heading with label and count, and below it a skeleton, the
 * cards or an error page. The column's data comes in through inputs, and what the user does goes
 * out through outputs, so nothing is loaded or changed here. The card list sits in a deferred
 * block, which starts when the column is in front or the browser is idle; until then the skeleton
 * stands in for it.
 */
import { Component, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import type { WorkOrderCard } from '../order/work-order';
import { WorkOrderSharedModule } from '../work-order-shared.module';
import type { WorkOrderSlide } from './slides';

/** The column of one status. */
@Component({
  selector: 'app-work-order-slide',
  imports: [CardListComponent, ErrorPageComponent, TranslatePipe, WorkOrderSharedModule],
  template: `
    @let column = slide();
    <header [style.color]="column.color" [style.background]="column.backgroundColor">
      <h2>{{ 'WORK_ORDER.' + column.label | translate }}</h2>
      <span
        >{{ column.key === 'COMPLETED' ? ('WORK_ORDER.LAST_60' | translate) : '' }}{{ column.count }}</span
      >
    </header>
    @if (isLoading()) {
      <app-skeleton />
    } @else if (column.data.length) {
      @defer (when isInFront(); on idle) {
        <app-card-list
          [itemDataList]="column.data"
          [isLoadMore]="column.isLoading"
          [isCutShort]="column.isCutShort"
          [itemTemplate]="card"
          (onScrollEnd)="endReached.emit()"
          (onRefresh)="refresh.emit($event)"
        />
      } @placeholder {
        <app-skeleton />
      }
    } @else {
      <app-error-page
        [errorCode]="isResultsMatch() ? 'noResultsMatch' : 'noWorkOrder'"
        [workorderType]="column.key"
      />
    }
    <ng-template #card let-order>
      <app-card
        [itemData]="order"
        (onCardClick)="openOrder.emit(order)"
        (onAddUserClick)="assign.emit(order)"
      />
    </ng-template>
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
      overflow: hidden;
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    header {
      display: flex;
      flex: none;
      flex-wrap: wrap;
      gap: 0 var(--space-3);
      align-items: center;
      justify-content: space-between;
      min-height: 44px;
      padding: var(--space-2) var(--space-4);
      font-size: var(--text-l);
      font-weight: 600;
    }

    h2 {
      font: inherit;
    }

    app-skeleton,
    app-error-page {
      flex: 1;
      min-height: 0;
    }

    app-card-list {
      --ion-background-color: var(--color-paper);
    }
  `,
})
export class WorkOrderSlideComponent {
  /**
   * Undefined while no list is drawn: during loading, for an empty column, and until the deferred
   * block has rendered.
   */
  private readonly list = viewChild(CardListComponent);

  readonly slide = input.required<WorkOrderSlide>();
  /**
   * Checked before the cards, so the skeleton also covers a column that still holds data from an
   * earlier load.
   */
  readonly isLoading = input(false);
  /** Its cards are made at once; those of the other columns in spare time, or when they are turned to. */
  readonly isInFront = input(false);
  /** A search is on. */
  readonly isResultsMatch = input(false);

  readonly openOrder = output<WorkOrderCard>();
  readonly assign = output<WorkOrderCard>();
  /**
   * Carries no value: the listener has to know for which column it was bound.
   */
  readonly endReached = output();
  readonly refresh = output<CustomEvent>();

  /**
   * Without a list this does nothing, so a caller needn't check first what the column is showing.
   */
  reset(): void {
    this.list()?.reset();
  }
}
