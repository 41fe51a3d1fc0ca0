import { afterNextRender, Component, inject, Injector, output, signal, viewChild } from '@angular/core';
import { UserService } from '../core/session/user.service';
import type { OrderVisit } from './open-order.component';
import { SelfAssignment } from './self-assignment';
import { SeletUserComponent } from './selet-user/selet-user.component';
import type { WorkOrderCard } from './work-order';
import { WorkOrderService } from './work-order.service';

/** Finds somebody for an order from its card: a colleague, or for users who may not assign others, themselves. */
@Component({
  selector: 'app-card-assignment',
  imports: [SeletUserComponent],
  template: `
    <app-selet-user
      [workOrderId]="order().workOrderId"
      [siteCode]="order().siteCode"
      (onLoading)="isSending.set(true)"
      (onConfirm)="confirm()"
      (onFailed)="isSending.set(false)"
    />
  `,
})
export class CardAssignmentComponent {
  private readonly injector = inject(Injector);
  private readonly user = inject(UserService);
  private readonly workOrders = inject(WorkOrderService);
  private readonly selfAssignment = inject(SelfAssignment);
  private readonly staffPicker = viewChild.required(SeletUserComponent);

  /** A colleague has got the order. */
  readonly assigned = output<number>();
  /** The user has got it. */
  readonly taken = output<OrderVisit>();

  /** A colleague is to get the order; the server hasn't agreed yet. */
  readonly isSending = signal(false);
  protected readonly order = signal({ workOrderId: -1, siteCode: '' });

  start(order: WorkOrderCard): void {
    const { workOrderId, ovkstatus } = order;
    this.workOrders.entryDetailStatus = ovkstatus;
    if (this.user.hasPermission('OVK_OP:aWOApp')) {
      this.order.set(order);
      afterNextRender(() => this.staffPicker().assignTo(), { injector: this.injector });
      return;
    }
    this.selfAssignment.offer(
      order,
      ({ ovkstatus: type = null }) => this.taken.emit({ workOrderId, type }),
      (error) => this.workOrders.showFailure(error),
    );
  }

  protected confirm(): void {
    this.isSending.set(false);
    this.workOrders.showSnackbar('WORK_ORDER.ASSIGNED_SUCCESSFULLY');
    this.assigned.emit(this.order().workOrderId);
  }
}
