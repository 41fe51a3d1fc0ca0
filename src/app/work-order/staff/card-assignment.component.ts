import {
  afterNextRender,
  Component,
  DestroyRef,
  inject,
  Injector,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { whenSomethingIsGone } from '../../core/open-records';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isGone } from '../../core/requests/api-error';
import { SendingComponent } from '../../core/sending.component';
import { UserService } from '../../core/session/user.service';
import { OvkStatus } from '../../core/settings/enumerations';
import { SelfAssignment } from './self-assignment';
import { Handovers } from './select-user/handovers';
import { SeletUserComponent } from './select-user/select-user.component';
import type { OrderVisit, WorkOrderCard } from '../order/work-order';
import { WorkOrderService } from '../work-order.service';

/** Finds somebody for an order from its card: a colleague, or for users who may not assign others, themselves. */
@Component({
  selector: 'app-card-assignment',
  imports: [SeletUserComponent, SendingComponent],
  template: `
    @if (handovers.isUnderWay(order().workOrderId)) {
      <app-sending />
    }
    <app-selet-user
      [workOrderId]="order().workOrderId"
      [workOrderNo]="order().workOrderNo"
      [siteCode]="order().siteCode"
      (onLoading)="isSending.set(true)"
      (onConfirm)="confirm()"
      (onFailed)="isSending.set(false)"
    />
  `,
})
export class CardAssignmentComponent {
  private readonly page = inject(DestroyRef);
  private readonly injector = inject(Injector);
  protected readonly handovers = inject(Handovers);
  private readonly user = inject(UserService);
  private readonly workOrders = inject(WorkOrderService);
  private readonly selfAssignment = inject(SelfAssignment);
  private readonly staffPicker = viewChild.required(SeletUserComponent);

  /** A colleague has got the order. */
  readonly assigned = output<OrderVisit>();
  /** The user has got it, or nobody can any more. */
  readonly taken = output<OrderVisit>();

  /** A colleague is to get the order; the server hasn't agreed yet. */
  readonly isSending = signal(false);
  protected readonly order = signal<
    Pick<WorkOrderCard, 'workOrderId' | 'workOrderNo' | 'siteCode' | 'ovkstatus'>
  >({
    workOrderId: -1,
    workOrderNo: '',
    siteCode: '',
    ovkstatus: OvkStatus.Unassigned,
  });

  constructor() {
    whenSomethingIsGone(() => this.isGone());
  }

  start(order: WorkOrderCard): void {
    this.order.set(order);
    if (this.user.hasPermission('OVK_OP:aWOApp')) {
      afterNextRender(() => this.staffPicker().assignTo(), { injector: this.injector });
      return;
    }
    this.selfAssignment.offer(order, this.page, ({ ovkstatus: type = null }) =>
      this.taken.emit(this.visit(type)),
    );
  }

  protected confirm(): void {
    this.isSending.set(false);
    this.workOrders.showSnackbar('WORK_ORDER.ASSIGNED_SUCCESSFULLY');
    this.assigned.emit(this.visit(OvkStatus.Pending));
  }

  private visit(type: OvkStatus | null): OrderVisit {
    const { workOrderId, ovkstatus } = this.order();
    return { workOrderId, entryDetailStatus: ovkstatus, type };
  }

  private async isGone(): Promise<boolean> {
    const { workOrderId } = this.order();
    if (workOrderId < 0) return false;
    const request = this.workOrders.getWorkOrderDetail(workOrderId, { handles10005: true });
    const failure = await answerOf(request).then(
      () => undefined,
      (failure: ApiError) => failure,
    );
    if (!failure || !isGone(failure)) return false;
    this.workOrders.showFailure(failure);
    this.taken.emit({ ...this.visit(null), isGone: true });
    return true;
  }
}
