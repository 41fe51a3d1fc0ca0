import { Component, computed, effect, input, output, untracked, viewChild } from '@angular/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import type { ApiError } from '../../core/requests/api-error';
import type { Gesture } from '../../core/requests/paged-list';
import type { WorkOrderCard } from '../order/work-order';
import { WorkOrderSharedModule } from '../work-order-shared.module';

/** The orders under one tab of the schedule, or what stands in their place. */
@Component({
  selector: 'app-schedule-tab',
  imports: [CardListComponent, ErrorPageComponent, WorkOrderSharedModule],
  template: `
    <app-card-list
      [itemDataList]="cards()"
      [itemTemplate]="card"
      [isLoadMore]="isLoadMore()"
      [isCutShort]="isCutShort()"
      (onRefresh)="refresh.emit($any($event.target))"
      (onScrollEnd)="endReached.emit()"
    >
      <div vir-custom-head>
        @if (isWaiting()) {
          <app-skeleton page="schedule" />
        } @else if (!cards().length) {
          <app-error-page
            errorCode="noSchedule"
            [info]="failure()"
            [workorderType]="workorderType()"
            (onBtnClick)="retry.emit()"
          />
        }
      </div>
    </app-card-list>

    <ng-template #card let-order>
      <app-card
        page="schedule"
        [itemData]="order"
        (onCardClick)="openOrder.emit(order)"
        (onAddUserClick)="assign.emit(order)"
      />
    </ng-template>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      min-height: 0;
    }

    [vir-custom-head] {
      padding-top: var(--space-3);
    }
  `,
})
export class ScheduleTabComponent {
  readonly cards = input.required<readonly WorkOrderCard[]>();
  /** Chooses the text of a tab without orders. */
  readonly workorderType = input.required<'target' | 'ongoing'>();
  /** Orders that are loaded again stay on screen until then. */
  readonly isLoading = input(false);
  readonly isLoadMore = input(false);
  readonly isCutShort = input(false);
  /** Why the orders are not those that the server has now. */
  readonly failure = input<ApiError>();

  readonly refresh = output<Gesture>();
  readonly endReached = output();
  readonly retry = output();
  readonly openOrder = output<WorkOrderCard>();
  readonly assign = output<WorkOrderCard>();

  private readonly list = viewChild.required(CardListComponent);
  protected readonly isWaiting = computed(() => this.isLoading() && !this.cards().length);

  constructor() {
    effect(() => {
      if (this.isWaiting()) untracked(() => this.list().reset());
    });
  }
}
