import { Component, computed, inject, output } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { DateService } from '../../core/date/date.service';
import { PressableDirective } from '../../kit/core/pressable.directive';
import { TquiHomeWidgetModule } from '../../kit/media/home-widget/tqui-home-widget.module';
import { orderStatuses } from '../../work-order/order/order-status';
import { HomePartComponent } from './home-part.component';
import { HomeSummary } from './home-summary';
import { InventorySectionComponent } from './inventory-section.component';
import { WorkOrderNotice } from './work-order-notice';
import { ANY_TRADE, OPEN_STATUSES, orderTitle, orderTypeShown } from './work-order-section';

const LIST = '/admin/workOrderTabs/workorder/home';
const SCHEDULE = '/admin/workOrderTabs/schedule/home';

const TRADE_ICONS: Readonly<Record<string, string>> = {
  [ANY_TRADE]: 'my_work_order',
  H: 'hvac_work_order',
  E: 'e&m_work_order',
  B: 'builder_work_order',
  P: 'p&d_work_order',
};

/** Work orders, those of everybody and the user's own, and the stores. */
@Component({
  selector: 'app-technical-widget',
  imports: [
    HomePartComponent,
    InventorySectionComponent,
    PressableDirective,
    RouterLink,
    TquiHomeWidgetModule,
    TranslatePipe,
  ],
  templateUrl: './technical-widget.component.html',
  styleUrls: ['./home-widget.scss', './technical-widget.component.scss'],
})
export class TechnicalWidgetComponent {
  private readonly notice = inject(WorkOrderNotice);
  protected readonly summary = inject(HomeSummary);
  protected readonly dates = inject(DateService);

  readonly openNotice = output();
  readonly quickScan = output();

  protected readonly sections = computed(() =>
    this.summary.workOrderCountSection().map(({ tradeCode, itemCount }) => ({
      tradeCode,
      trade: tradeCode === ANY_TRADE ? '' : this.notice.tradeName(tradeCode),
      title: tradeCode === ANY_TRADE ? 'COMMUNICATION.WORK_ORDER' : 'COMMUNICATION.SUPER_WORK_ORDER',
      icon: tradeCode in TRADE_ICONS ? `assets/icon/communication/${TRADE_ICONS[tradeCode]}.svg` : '',
      counts: OPEN_STATUSES.map((status, index) => ({
        label: `COMMUNICATION.${status}`,
        selectMenu: orderStatuses[status].menu,
        count: itemCount[index],
      })),
    })),
  );
  /** The user's own orders, by why they stand here. */
  protected readonly groups = computed(() => {
    const { hazardDefectsWorkOrders, inProgressWorkOrders, scheduledWorkOrders } =
      this.summary.myWorkOrderList();
    return [
      {
        title: 'SCHEDULE.HAZARD_DEFECTS',
        color: '#F03738',
        orders: hazardDefectsWorkOrders,
        page: LIST,
        isHazard: true,
      },
      {
        title: 'COMMUNICATION.INPROGRESS_LABEL',
        color: '#D29C04',
        orders: inProgressWorkOrders,
        page: LIST,
      },
      {
        title: 'COMMUNICATION.SCHEDULED_LABEL',
        color: '#D29C04',
        orders: scheduledWorkOrders,
        page: SCHEDULE,
        isTimed: true,
      },
    ].filter(({ orders }) => orders.length);
  });
  protected readonly LIST = LIST;
  protected readonly orderTitle = orderTitle;
  protected readonly orderTypeShown = orderTypeShown;
}
