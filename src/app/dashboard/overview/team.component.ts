import { Component, effect, inject, input, output, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import type { Query } from '../../core/requests/api';
import type { ApiError } from '../../core/requests/api-error';
import { type Gesture, PagedList } from '../../core/requests/paged-list';
import { StaffSkeletonComponent } from '../../core/pieces/staff-skeleton.component';
import type { TeammateWorkOrderCount } from '../../work-order/order/work-order-overview';
import { WorkOrderService } from '../../work-order/work-order.service';
import { OverviewState } from './overview-state';
import { TeammateCardComponent } from './teammate-card.component';

/** Who works in a trade. */
@Component({
  selector: 'app-team',
  imports: [
    CardListComponent,
    ErrorPageComponent,
    StaffSkeletonComponent,
    TeammateCardComponent,
    TranslatePipe,
  ],
  template: `
    <p>
      <strong>{{ 'WORK_ORDER.TEAMMATES' | translate }}</strong>
      {{ 'OVERVIEW.COMPLETED_IN_DAYS' | translate }}
    </p>
    @if (teammates.isLoading()) {
      <app-staff-skeleton />
    } @else if (teammates.failure(); as failure) {
      <app-error-page [info]="failure" (onBtnClick)="load()" />
    } @else if (teammates.rows().length) {
      <app-card-list
        [itemDataList]="teammates.rows()"
        [isLoadMore]="teammates.isGrowing()"
        [isCutShort]="teammates.isCutShort()"
        [itemTemplate]="card"
        (onScrollEnd)="teammates.more()"
        (onRefresh)="refresh($event)"
      />
    } @else {
      <app-error-page errorCode="noResultsMatch" />
    }
    <ng-template #card let-person>
      <app-teammate-card [teammates]="person" (selectUser)="selectUser.emit($event)" />
    </ng-template>
  `,
  styles: `
    :host {
      display: flex;
      flex: 1;
      flex-direction: column;
      min-height: 0;

      > :not(p) {
        flex: 1;
        min-height: 0;
      }
    }

    p {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
      align-items: baseline;
      justify-content: space-between;
      padding: var(--space-3) var(--space-4);
      color: var(--color-ink-muted);
      font-size: var(--text-xs);

      strong {
        color: var(--color-ink);
        font-size: var(--text-m);
      }
    }
  `,
})
export class TeamComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly state = inject(OverviewState);
  private readonly workOrders = inject(WorkOrderService);

  readonly trade = input.required<string>();

  readonly selectUser = output<TeammateWorkOrderCount>();

  protected readonly teammates = new PagedList<TeammateWorkOrderCount, Query>(
    (query, page) => this.workOrders.getTeammatesWorkOrderCount({ ...query, page, size: 10 }),
    ({ staffId }) => staffId,
  );

  constructor() {
    effect(() => {
      this.trade();
      this.state.buildings();
      untracked(() => this.load());
    });
  }

  protected load(): void {
    void this.teammates.show(this.query());
  }

  protected refresh(pull: Event): void {
    this.teammates
      .load(this.query(), pull.target as unknown as Gesture)
      .catch((failure: ApiError) => this.dialogs.showFailure(failure));
  }

  private query(): Query {
    return { trade: this.trade(), buildings: this.state.buildings() };
  }
}
