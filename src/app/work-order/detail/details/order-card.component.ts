import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import { OvkStatus, TradeTypeIcon } from '../../../core/settings/enumerations';
import { DetailCardComponent } from '../../../core/pieces/detail-card.component';
import type { WorkOrderDetail } from '../../order/work-order-detail';
import { WorkOrderService } from '../../work-order.service';
import { OpenedOrder } from '../opened-order';
import type { RecordedTime } from '../recorded-times';

const ICONS: Readonly<Record<string, string>> = TradeTypeIcon;

/** What is to be done, where and when, and how far it has come. */
@Component({
  selector: 'app-order-card',
  imports: [CustomButtonComponent, DetailCardComponent, TranslatePipe],
  templateUrl: './order-card.component.html',
  styleUrl: './order-card.component.scss',
})
export class OrderCardComponent {
  private readonly workOrders = inject(WorkOrderService);
  protected readonly order = inject(OpenedOrder);

  readonly orderDetail = input.required<WorkOrderDetail>();
  readonly editSchedule = output();
  readonly editTime = output<RecordedTime>();

  protected readonly tradeTypeObj = computed(() => {
    const code = this.orderDetail().actualTradeCode;
    if (!code) return { icon: 'more_horiz', desc: 'WORK_ORDER.OTHERS' };
    return { icon: ICONS[code], desc: this.workOrders.getTradeTypeDesc(code) ?? code };
  });

  protected readonly hasTarget = computed(() => {
    const { targetStartTime, targetCompletionTime } = this.orderDetail();
    return !!(targetStartTime || targetCompletionTime);
  });
  protected readonly maySchedule = computed(
    () => this.order.isEditable() && this.orderDetail().ovkstatus !== OvkStatus.Completed,
  );

  protected readonly times = computed(() => {
    const order = this.orderDetail();
    return [
      {
        label: 'WORK_ORDER.ARRIVAL',
        edits: 'arrival',
        date: order.arrivalDateDisplay,
        time: order.arrivalTimeDisplay,
      },
      {
        label: 'WORK_ORDER.ACTUAL_START',
        edits: 'actualStart',
        date: order.actualStartDateDisplay,
        time: order.actualStartTimeDisplay,
      },
      {
        label: 'WORK_ORDER.ACTUAL_FINISH',
        edits: undefined,
        date: order.actualCompletionDateDisplay,
        time: order.actualCompletionTimeDisplay,
      },
    ] as const;
  });
}
