import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { Figure } from '../../core/figure/figure';
import type { Query } from '../../core/requests/api';
import type { OngoingWorkOrderCounts } from '../../work-order/order/work-order-overview';
import { WorkOrderService } from '../../work-order/work-order.service';
import { DoughnutChartComponent } from '../doughnut-card.component';
import { type KeyFigure, KeyFiguresComponent } from '../key-figures.component';
import { assignedOf, statusSlices } from './ongoing-orders';
import { OverviewState } from './overview-state';
import { type Scope, selectionOf } from './scope';

/** The orders that are not done yet, by status. */
@Component({
  selector: 'app-ongoing-figures',
  imports: [DoughnutChartComponent, KeyFiguresComponent],
  template: `
    <app-doughnut-chart
      [showTitle]="title()"
      [figure]="figure"
      [slices]="slices()"
      [total]="assigned().total"
    >
      @if (keyFigures().length) {
        <app-key-figures [figures]="keyFigures()" />
      }
    </app-doughnut-chart>
  `,
})
export class OngoingFiguresComponent {
  private readonly state = inject(OverviewState);
  private readonly translate = inject(TranslateService);
  private readonly workOrders = inject(WorkOrderService);

  readonly scope = input.required<Scope>();
  /** I18n key. */
  readonly title = input('OVERVIEW.ONGOING_WORK_ORDERS');
  /** What stands under it: the figures of a team, that of a person, or nothing. */
  readonly footer = input<'team' | 'person'>();

  readonly figure = new Figure<OngoingWorkOrderCounts>();
  protected readonly assigned = computed(() => assignedOf(this.figure.value()));
  protected readonly slices = computed(() => {
    this.translate.currentLang();
    return statusSlices(this.figure.value(), this.scope().kind === 'person').map((slice) => ({
      ...slice,
      label: this.translate.instant(slice.label) as string,
    }));
  });
  private readonly hazards = computed(() => ({
    label: 'OVERVIEW.HAZARD_DEFECT_WO',
    value: this.figure.value()?.defectRelatedWorkOrderCount ?? 0,
  }));
  readonly teamFigures = computed((): KeyFigure[] => {
    const { share, perPerson } = this.assigned();
    return [
      { label: 'OVERVIEW.OF_ASSIGNED_WORK_ORDER', value: share },
      { label: 'OVERVIEW.AVG_ASSIGNED_WORK_ORDERS_PER_PERSON', value: perPerson },
      this.hazards(),
    ];
  });
  protected readonly keyFigures = computed(() => {
    const footer = this.footer();
    return footer === 'team' ? this.teamFigures() : footer ? [this.hazards()] : [];
  });

  constructor() {
    effect(() => {
      const selection = selectionOf(this.scope(), this.state.buildings());
      this.state.restarts();
      untracked(() =>
        this.figure.load(selection && this.workOrders.getOnGoingWorkOrderCount(selection as Query)),
      );
    });
  }
}
