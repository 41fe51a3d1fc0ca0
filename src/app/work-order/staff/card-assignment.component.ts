import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  inject,
  Injector,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { whenSomethingIsGone } from '../../core/pages/open-records';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isGone } from '../../core/requests/api-error';
import { SendingComponent } from '../../core/pieces/sending.component';
import { UserService } from '../../core/session/user.service';
import { OvkStatus } from '../../core/settings/enumerations';
import { SelfAssignment } from './self-assignment';
import { Handovers } from './select-user/handovers';
import { SeletUserComponent } from './select-user/select-user.component';
import type { OrderVisit, WorkOrderCard } from '../order/work-order';
import { WorkOrderService } from '../work-order.service';

type Order = Pick<WorkOrderCard, 'workOrderId' | 'workOrderNo' | 'siteCode' | 'ovkstatus'>;

/** Finds somebody for an order from its card: a colleague, or for users who may not assign others, themselves. */
@Component({
  selector: 'app-card-assignment',
  imports: [SeletUserComponent, SendingComponent],
  template: `
    @if (isSending()) {
      <app-sending />
    }
    <app-selet-user
      [workOrderId]="order().workOrderId"
      [workOrderNo]="order().workOrderNo"
      [siteCode]="order().siteCode"
      (onConfirm)="confirm($event)"
    />
  `,
})
export class CardAssignmentComponent {
  private readonly page = inject(DestroyRef);
  private readonly injector = inject(Injector);
  private readonly handovers = inject(Handovers);
  private readonly user = inject(UserService);
  private readonly workOrders = inject(WorkOrderService);
  private readonly selfAssignment = inject(SelfAssignment);
  private readonly staffPicker = viewChild.required(SeletUserComponent);

  /** A colleague has got the order. */
  readonly assigned = output<OrderVisit>();
  /** The user has got it, or nobody can any more. */
  readonly taken = output<OrderVisit>();

  /** The one that somebody is being found for. */
  protected readonly order = signal<Order>({
    workOrderId: -1,
    workOrderNo: '',
    siteCode: '',
    ovkstatus: OvkStatus.Unassigned,
  });
  /** It and those before it that are still on their way to somebody. */
  private readonly begun = signal<readonly Order[]>([]);
  protected readonly isSending = computed(() =>
    this.begun().some(({ workOrderId }) => this.handovers.isUnderWay(workOrderId)),
  );

  constructor() {
    whenSomethingIsGone(() => this.isGone());
  }

  start(order: WorkOrderCard): void {
    this.order.set(order);
    const isUnderWay = ({ workOrderId }: Order) => this.handovers.isUnderWay(workOrderId);
    this.begun.update((orders) => [...withoutOrder(orders, order.workOrderId).filter(isUnderWay), order]);
    if (this.user.hasPermission('OVK_OP:aWOApp')) {
      afterNextRender(() => this.staffPicker().assignTo(), { injector: this.injector });
      return;
    }
    this.selfAssignment.offer(order, this.page, ({ ovkstatus: type = null }) =>
      this.taken.emit(this.visit(order, type)),
    );
  }

  protected confirm({ workOrderId }: Pick<Order, 'workOrderId'>): void {
    const order = this.begun().find((each) => each.workOrderId === workOrderId);
    if (!order) return;
    this.workOrders.showSnackbar('WORK_ORDER.ASSIGNED_SUCCESSFULLY');
    this.assigned.emit(this.visit(order, OvkStatus.Pending));
  }

  /** What the lists are to show of it. It is settled. */
  private visit({ workOrderId, ovkstatus }: Order, type: OvkStatus | null): OrderVisit {
    this.begun.update((orders) => withoutOrder(orders, workOrderId));
    return { workOrderId, entryDetailStatus: ovkstatus, type };
  }

  private async isGone(): Promise<boolean> {
    const gone = await Promise.all(this.begun().map((order) => this.isOrderGone(order)));
    return gone.includes(true);
  }

  private async isOrderGone(order: Order): Promise<boolean> {
    const { workOrderId } = order;
    const request = this.workOrders.getWorkOrderDetail(workOrderId, { handles10005: true });
    const failure = await answerOf(request).then(
      () => undefined,
      (failure: ApiError) => failure,
    );
    if (!failure || !isGone(failure)) return false;
    this.workOrders.showFailure(failure);
    this.taken.emit({ ...this.visit(order, null), isGone: true });
    return true;
  }
}

const withoutOrder = (orders: readonly Order[], id: number) =>
  orders.filter(({ workOrderId }) => workOrderId !== id);
