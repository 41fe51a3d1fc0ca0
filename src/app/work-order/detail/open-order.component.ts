import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { WayBack } from '../../core/pages/way-back';
import { SendingComponent } from '../../core/pieces/sending.component';
import { NoAnswer } from '../../core/requests/api-error';
import { NavbarIcon } from '../../core/settings/enumerations';
import { onPageEvent } from '../../kit/core/overlay/on-page-event';
import type { OrderVisit } from '../order/work-order';
import { OpenOrders } from './open-orders';
import { WorkorderDetailComponent } from './workorder-detail.component';

/** The detail of an order in place of the page from which it was opened, and of the tab bar. */
@Component({
  selector: 'app-open-order',
  imports: [
    ErrorPageComponent,
    IonHeader,
    NavbarComponent,
    NgTemplateOutlet,
    SendingComponent,
    TranslatePipe,
    WorkorderDetailComponent,
  ],
  template: `
    @defer (when isOpen(); prefetch on idle) {
      @for (order of orders(); track order) {
        <app-workorder-detail
          #detail
          [workOrderId]="order.workOrderId"
          [isInFront]="$last"
          [class.interrupted]="!$last"
          (goBack)="goBack($event)"
        />
      }
    } @loading {
      <ng-container [ngTemplateOutlet]="bar" />
      <app-sending text="COMMON.OPENING" />
    } @error {
      <ng-container [ngTemplateOutlet]="bar" />
      <app-error-page [info]="notFetched" (onBtnClick)="reload()" />
    }
    <!-- A browser has to fetch the detail first: the way back is there at once. -->
    <ng-template #bar>
      <ion-header class="ion-no-border">
        <app-navbar
          [title]="'WORK_ORDER.WORK_ORDER_DETAILS' | translate"
          [leftContent]="backIcon"
          (onLeftClick)="goBack(null)"
        />
      </ion-header>
    </ng-template>
  `,
  styles: `
    // What the detail leaves free: its header and its bar stand outside its own height.
    :host {
      display: block;
      height: calc(100% - 56px - var(--bottom-bar-height, 0px) - var(--safe-top) - var(--safe-bottom));
    }

    :host([hidden]),
    .interrupted {
      display: none;
    }
  `,
  host: { class: 'work-order-detail-container', '[hidden]': '!isOpen()' },
})
export class OpenOrderComponent {
  private readonly wayBack = inject(WayBack);
  private readonly isPageOnScreen = signal(true);

  /** The user comes back; null from an order that had not been loaded. */
  readonly left = output<OrderVisit | null>();

  /**
   * The last one is shown. Those before it were interrupted by notifications, and keep what was being entered; only the
   * way back leads to them. An object of its own gives each order a detail of its own.
   */
  protected readonly orders = signal<readonly { readonly workOrderId: number }[]>([]);
  private readonly details = viewChildren<WorkorderDetailComponent>('detail');
  readonly isOpen = computed(() => this.orders().length > 0);
  protected readonly backIcon = NavbarIcon.Back;
  /** The network was lost meanwhile, and only a reload makes the browser try again. */
  protected readonly notFetched = new NoAnswer('Detail not fetched');

  constructor() {
    const isOnScreen = computed(() => this.isOpen() && this.isPageOnScreen());
    inject(DestroyRef).onDestroy(inject(OpenOrders).add(isOnScreen));
    const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
    // When all tabs come back together, this one may stay hidden.
    const show = (isShown: boolean) => (page: Element) => {
      if (page === host.closest('.ion-page')) this.isPageOnScreen.set(isShown);
    };
    onPageEvent('ionViewWillEnter', show(true));
    onPageEvent('ionViewWillLeave', show(false));
  }

  /** The one that the page's address asks for. It may be open already. */
  openFromAddress(workOrderId?: number): void {
    if (!workOrderId || this.wayBack.isRecordClosed) return this.orders.set([]);
    const orders = this.orders();
    const open = orders.find((order) => order.workOrderId === workOrderId);
    this.orders.set([...orders.filter((order) => order !== open), open ?? { workOrderId }]);
    this.details()
      .find((detail) => detail.workOrderId() === workOrderId)
      ?.refresh();
  }

  open(workOrderId: number): void {
    this.orders.set([{ workOrderId }]);
  }

  /** Its page is entered on the way back from where a notification or a link in it led: what is half written stays. */
  isReturnedTo(): boolean {
    return this.isOpen() && this.wayBack.isUnderWay;
  }

  protected reload(): void {
    location.reload();
  }

  /** To the page, or to the screen that has sent the user to this order. */
  protected goBack(visit: OrderVisit | null): void {
    this.orders.update((orders) => orders.slice(0, -1));
    this.left.emit(visit);
    void this.wayBack.leaveRecord();
  }
}
