import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  type OnInit,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { whenSomethingIsGone } from '../../core/pages/open-records';
import { SendingComponent } from '../../core/pieces/sending.component';
import { NavbarIcon, OvkStatus } from '../../core/settings/enumerations';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiThemeConsumerDirective } from '../../kit/core/theme/tqui-theme-consumer.directive';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { statusLabelKey } from '../card/card-texts';
import { orderStatuses } from '../order/order-status';
import { RenewingComponent } from '../renewing.component';
import { SelfAssignment } from '../staff/self-assignment';
import { Handovers } from '../staff/select-user/handovers';
import { SeletUserComponent } from '../staff/select-user/select-user.component';
import { hasTenant, type OrderVisit, type StaffPageItem } from '../order/work-order';
import { WorkOrderService } from '../work-order.service';
import { AcceptanceDetailsComponent } from './acceptance-details.component';
import { DetailSkeletonComponent } from './detail-skeleton.component';
import { DetailsComponent } from './details/details.component';
import { WorkOrderLogComponent } from './log/work-order-log.component';
import { OpenedOrder } from './opened-order';
import { completed } from './order-changes';
import { OrderPhotoComponent } from './order-photo.component';
import { CompleteStepperComponent } from './stepper/complete-stepper.component';

const BAR_HEIGHT = '78px';

/** One work order, from its assignment to the tenant's signature. The list and the schedule show it in their place. */
@Component({
  selector: 'app-workorder-detail',
  imports: [
    AcceptanceDetailsComponent,
    CompleteStepperComponent,
    CustomButtonComponent,
    DetailsComponent,
    DetailSkeletonComponent,
    ErrorPageComponent,
    IonHeader,
    NavbarComponent,
    OrderPhotoComponent,
    RenewingComponent,
    SendingComponent,
    SeletUserComponent,
    TquiSnackbarAboveDirective,
    TquiTabModule,
    TranslatePipe,
    WorkOrderLogComponent,
  ],
  providers: [AttachmentContents, OpenedOrder],
  templateUrl: './workorder-detail.component.html',
  styleUrl: './workorder-detail.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'work-order-detail' },
  hostDirectives: [TquiThemeConsumerDirective],
})
export class WorkorderDetailComponent implements OnInit {
  private readonly workOrders = inject(WorkOrderService);
  private readonly handovers = inject(Handovers);
  private readonly selfAssignment = inject(SelfAssignment);
  private readonly page = inject(DestroyRef);
  private readonly router = inject(Router);
  protected readonly order = inject(OpenedOrder);

  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  private readonly details = viewChild(DetailsComponent);
  private readonly staffPicker = viewChild(SeletUserComponent);
  private readonly acceptance = viewChild(AcceptanceDetailsComponent);
  private readonly stepper = viewChild(CompleteStepperComponent);

  readonly workOrderId = input(-1);
  /** Not beneath another order that a notification has opened. */
  readonly isInFront = input(true);
  /** Null from an order that had not been loaded. */
  readonly goBack = output<OrderVisit | null>();

  protected readonly tabIndex = signal(0);
  protected readonly isAccepting = signal(false);
  protected readonly backIcon = NavbarIcon.Back;
  protected readonly formatOvkstatus = statusLabelKey;
  protected readonly statuses = orderStatuses;

  protected readonly showsBar = computed(
    () => this.order.isEditable() || this.order.workOrderDetail()?.ovkstatus === OvkStatus.Completed,
  );
  /** Nobody can take it or pass it on meanwhile. */
  protected readonly isHandedOver = computed(() => this.handovers.isUnderWay(this.workOrderId()));
  protected readonly showsAction = computed(() => this.order.mayAssign() || this.order.mayUpdate());

  constructor() {
    whenSomethingIsGone(async () => {
      await this.order.load();
      return this.order.isGone();
    });
    effect(() => {
      if (!this.isInFront()) return;
      const container = this.host.closest<HTMLElement>('.work-order-detail-container');
      container?.style.setProperty('--bottom-bar-height', this.showsBar() ? BAR_HEIGHT : '0px');
    });
  }

  ngOnInit(): void {
    void this.order.load(this.workOrderId());
  }

  /** What is being entered stays. */
  refresh(): void {
    void this.order.load();
  }

  protected back(): void {
    const workOrderId = this.workOrderId();
    const type = this.order.operateType();
    const { entryDetailStatus } = this.order;
    // Assignments were sent at once: the server's list of changes may have them.
    if (type && type !== OvkStatus.Pending && type !== entryDetailStatus) {
      this.workOrders.local.setLocalUnsyncIds(workOrderId);
    }
    const isGone = this.order.isGone();
    const isKnown = isGone || this.order.workOrderDetail();
    this.goBack.emit(isKnown ? { workOrderId, entryDetailStatus, type, isGone } : null);
  }

  /** In this order: a page that was opened by a notification goes back in history as soon as the order is left. */
  protected async toUnsynced(): Promise<void> {
    await this.router.navigateByUrl('/admin/unsyncedContent');
    this.back();
  }

  protected addRemark(): void {
    this.details()?.updateRemark();
  }

  protected runAction(): void {
    switch (this.order.assignBtnInfo().btnText) {
      case 'WORK_ORDER.ASSIGN':
        return this.staffPicker()?.assignTo();
      case 'WORK_ORDER.SELF_ASSIGN':
        return this.selfAssign();
      case 'WORK_ORDER.ARRIVE':
        return this.details()?.setArrivalDate();
      case 'WORK_ORDER.ACTUAL_START':
        return this.details()?.setActaulStartDate();
      case 'WORK_ORDER.COMPLETE':
        return this.complete();
      case 'WORK_ORDER.ACCEPTANCE_DETAILS':
        return this.acceptance()?.open();
    }
  }

  protected updateSelfAssign(way: 'assign' | 'selfAssign'): void {
    if (way === 'assign') this.staffPicker()?.assignTo();
    else this.selfAssign();
  }

  protected assigned({ staffID, name }: StaffPageItem): void {
    this.workOrders.showSnackbar('WORK_ORDER.ASSIGNED_SUCCESSFULLY');
    this.order.followedUpBy(staffID, name);
  }

  protected accepted(): void {
    this.order.showAcceptance();
    this.workOrders.showSnackbar('WORK_ORDER.WORK_ORDER_COMPLETED');
  }

  private selfAssign(): void {
    const order = this.order.workOrderDetail();
    if (!order) return;
    this.selfAssignment.offer(
      order,
      this.page,
      ({ followUpBy, followUpByName }) => this.order.followedUpBy(followUpBy, followUpByName),
      // Somebody else may have taken it.
      () => this.order.load(),
    );
  }

  private complete(): void {
    const order = this.order.workOrderDetail();
    if (!order?.actualStartTime) return;
    if (hasTenant(order)) {
      this.order.isAcceptanceDetails.set(true);
      this.isAccepting.set(true);
      this.stepper()?.present();
      return;
    }
    const { workOrderNo } = order;
    this.workOrders.openConfirmDialog('WORK_ORDER.CONFIRM_TO_COMPLETE_CM', { workOrderNo }, () => {
      if (!this.order.isProgessCompleted()) void this.order.record(completed());
    });
  }
}
