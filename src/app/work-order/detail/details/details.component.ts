import { Component, computed, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { hasTenant, type WorkOrderRemark } from '../../order/work-order';
import type { WorkOrderDetail } from '../../order/work-order-detail';
import { attachmentsOf } from '../attachments';
import type { RecordedTime } from '../recorded-times';
import { EditScheduleComponent } from '../schedule/edit-schedule.component';
import { FilesCardComponent } from './files-card.component';
import { FollowUpCardComponent } from './follow-up-card.component';
import { OrderCardComponent } from './order-card.component';
import { RemarkSheetComponent } from './remark-sheet.component';
import { RemarksCardComponent } from './remarks-card.component';
import { TenantCardComponent } from './tenant-card.component';
import { TimeSheetComponent } from './time-sheet.component';

/** Everything about the order, in cards, and the sheets in which it is changed. */
@Component({
  selector: 'app-details',
  imports: [
    EditScheduleComponent,
    FilesCardComponent,
    FollowUpCardComponent,
    OrderCardComponent,
    RemarkSheetComponent,
    RemarksCardComponent,
    TenantCardComponent,
    TimeSheetComponent,
    TranslatePipe,
  ],
  template: `
    @let order = orderDetail();
    @if (detailsUnsyncChanges(); as count) {
      <p class="unsynced">
        <span class="material-icons-outlined" aria-hidden="true">sync_problem</span>
        {{ count }} {{ 'WORK_ORDER.UNSYNED_CHANGES' | translate }}
      </p>
    }
    @if (hasTenant()) {
      <app-tenant-card [orderDetail]="order" />
    }
    <app-order-card [orderDetail]="order" (editSchedule)="schedule().open()" (editTime)="editTime($event)" />
    <app-follow-up-card [orderDetail]="order" (updateSelfAssign)="updateSelfAssign.emit($event)" />
    <app-files-card [orderDetail]="order" (upload)="upload.emit()" />
    <app-remarks-card [orderDetail]="order" (updateRemark)="updateRemark($event)" />

    <app-time-sheet [orderDetail]="order" />
    <app-remark-sheet />
    <edit-schedule [orderDetailObj]="order" />
  `,
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      gap: var(--space-3);
      padding: var(--space-3) var(--space-4) var(--space-6);
    }

    .unsynced {
      position: sticky;
      top: 0;
      z-index: 1;
      display: flex;
      gap: var(--space-2);
      align-items: center;
      margin: calc(-1 * var(--space-3)) calc(-1 * var(--space-4)) 0;
      padding: var(--space-2) var(--space-4);
      color: var(--color-red);
      background: var(--color-paper);
      box-shadow: var(--shadow-card);
    }
  `,
})
export class DetailsComponent {
  private readonly times = viewChild.required(TimeSheetComponent);
  private readonly remarks = viewChild.required(RemarkSheetComponent);
  protected readonly schedule = viewChild.required(EditScheduleComponent);

  readonly orderDetail = input.required<WorkOrderDetail>();
  /** The user wants to hand the order over: to somebody, or to take it. */
  readonly updateSelfAssign = output<'assign' | 'selfAssign'>();
  readonly upload = output();

  protected readonly hasTenant = computed(() => hasTenant(this.orderDetail()));
  protected readonly detailsUnsyncChanges = computed(() => {
    const { remarks = [] } = this.orderDetail();
    return [...attachmentsOf(this.orderDetail()), ...remarks].filter(({ isUnsync }) => isUnsync).length;
  });

  setArrivalDate(): void {
    this.times().setArrivalDate();
  }

  setActaulStartDate(): void {
    this.times().setActaulStartDate();
  }

  updateRemark(remark?: WorkOrderRemark): void {
    this.remarks().updateRemark(remark);
  }

  protected editTime(time: RecordedTime): void {
    if (time === 'arrival') this.setArrivalDate();
    else this.setActaulStartDate();
  }
}
