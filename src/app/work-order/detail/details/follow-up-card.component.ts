import { Component, computed, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import { DetailCardComponent } from '../../../core/pieces/detail-card.component';
import { PersonComponent } from '../../../core/pieces/person.component';
import { OvkStatus } from '../../../core/settings/enumerations';
import type { StaffPageItem } from '../../order/work-order';
import type { WorkOrderDetail } from '../../order/work-order-detail';
import { Handovers } from '../../staff/select-user/handovers';
import { SeletUserComponent } from '../../staff/select-user/select-user.component';
import { OpenedOrder } from '../opened-order';

/** Who follows the order up, and the button that hands it over. */
@Component({
  selector: 'app-follow-up-card',
  imports: [CustomButtonComponent, DetailCardComponent, PersonComponent, SeletUserComponent, TranslatePipe],
  template: `
    <app-detail-card icon="person" title="WORK_ORDER.FOLLOW_UP_BY">
      @if (handOver(); as way) {
        <app-custom-button
          cardAction
          btnClass="text-icon-btn"
          matIcon="person_add_alt"
          [btnText]="way"
          [disable]="handovers.isUnderWay(orderDetail().workOrderId)"
          (btnClick)="run(way)"
        />
      }
      @if (orderDetail().followUpBy) {
        <app-person [name]="orderDetail().followUpByName" />
      } @else {
        <p class="nobody">{{ 'WORK_ORDER.NOT_ASSIGNED_YET' | translate }}</p>
      }
    </app-detail-card>
    <app-selet-user
      type="passTo"
      [workOrderId]="orderDetail().workOrderId"
      [workOrderNo]="orderDetail().workOrderNo"
      [siteCode]="orderDetail().siteCode"
      (onConfirm)="passOn($event)"
    />
  `,
  styles: `
    .nobody {
      color: var(--color-ink-muted);
    }
  `,
})
export class FollowUpCardComponent {
  private readonly order = inject(OpenedOrder);
  protected readonly handovers = inject(Handovers);
  private readonly staffPicker = viewChild.required(SeletUserComponent);

  readonly orderDetail = input.required<WorkOrderDetail>();
  /** The page assigns: it does the same from its own button. */
  readonly updateSelfAssign = output<'assign' | 'selfAssign'>();

  /** I18n key of the one way in which the user may hand the order over, if any. */
  protected readonly handOver = computed(() => {
    const { followUpBy, ovkstatus } = this.orderDetail();
    if (this.order.isClosed() || ovkstatus === OvkStatus.Completed) return undefined;
    const isMine = !!followUpBy && followUpBy === this.order.myStaffId();
    if (!this.order.mayAssign()) {
      const isForOthers = !isMine && (!followUpBy || this.order.isUserKnown());
      return this.order.mayUpdate() && isForOthers ? 'WORK_ORDER.SELF_ASSIGN' : undefined;
    }
    if (!isMine) return 'WORK_ORDER.ASSIGN';
    return this.order.mayUpdate() ? 'WORK_ORDER.PASS_TO' : undefined;
  });

  protected passOn({ staffID, name }: StaffPageItem): void {
    this.order.followedUpBy(staffID, name);
  }

  protected run(way: string): void {
    if (way === 'WORK_ORDER.PASS_TO') this.staffPicker().assignTo();
    else this.updateSelfAssign.emit(way === 'WORK_ORDER.ASSIGN' ? 'assign' : 'selfAssign');
  }
}
