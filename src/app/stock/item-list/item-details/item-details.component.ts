import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  DestroyRef,
  effect,
  ElementRef,
  inject,
  input,
  output,
  signal,
  untracked,
} from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents } from '../../../core/attachments/attachment-contents';
import { Thumbnails } from '../../../core/attachments/thumbnails';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { holdsAny } from '../../../core/permission/permission';
import { answerOf } from '../../../core/requests/answer-of';
import { NotAsked } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import type { CodeDescription } from '../../../core/session/descriptions';
import { UserState } from '../../../core/session/user-state';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { TquiTabModule } from '../../../kit/media/tab-group/tqui-tab.module';
import { Network } from '../../../platform/network';
import type { InventoryItemDetail, ItemRef } from '../inventory-items';
import { InventoryService } from '../inventory.service';
import { InventoryDetailsComponent } from './inventory-details.component';
import { InventoryOrdersComponent } from './inventory-orders.component';
import { type OrderKind, orderKinds } from './order-lines';

/** One item: what it is and where it lies, and the orders that bought or used it. */
@Component({
  selector: 'app-item-details',
  imports: [
    ErrorPageComponent,
    InventoryDetailsComponent,
    InventoryOrdersComponent,
    IonHeader,
    NavbarComponent,
    NgTemplateOutlet,
    TquiTabModule,
    TranslatePipe,
  ],
  providers: [AttachmentContents],
  templateUrl: './item-details.component.html',
  styleUrl: './item-details.component.scss',
})
export class ItemDetailsComponent {
  private readonly inventory = inject(InventoryService);
  private readonly thumbnails = inject(Thumbnails);
  private readonly place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly network = inject(Network);
  private readonly detailRequest = new LatestRequest();
  private readonly pictureRequest = new LatestRequest();
  private readonly tableRequest = new LatestRequest();

  readonly itemDetailsData = input.required<ItemRef>();

  readonly itemDetailsClose = output();

  protected readonly detail = signal<InventoryItemDetail | undefined>(undefined);
  protected readonly picture = signal<Blob | undefined>(undefined);
  protected readonly statusTables = signal<readonly CodeDescription[]>([]);
  protected readonly failure = this.detailRequest.failure;
  protected readonly isLoading = this.detailRequest.busy;
  /** Found out when a panel was asked for; it stays until the user tries again. */
  protected readonly offline = signal<NotAsked | undefined>(undefined);

  protected readonly orderTabs: readonly OrderKind[];
  protected readonly selectedIndex = signal(0);
  /** None for the details, which come first. */
  protected readonly shownOrders = computed(() => this.orderTabs[this.selectedIndex() - 1]);
  protected readonly isInStock = computed(() =>
    this.detail()?.estockStoreRoomsListVos?.some(({ binQty }) => binQty > 0),
  );
  protected readonly backIcon = NavbarIcon.Back;

  constructor() {
    const rights = inject(UserState).codes();
    this.orderTabs = Object.values(orderKinds).filter(({ right }) => holdsAny(rights, right));
    effect(() => {
      this.itemDetailsData();
      untracked(() => this.loadItem());
    });
    inject(DestroyRef).onDestroy(() => this.pictureRequest.drop());
  }

  protected select(index: number): void {
    this.selectedIndex.set(index);
    this.checkNetwork();
  }

  /** Whoever opened the item without a network sees it as soon as there is one. */
  protected checkNetwork(): void {
    this.offline.set(this.network.online() ? undefined : new NotAsked('No network connection'));
    if (this.offline()) return;
    if (!this.detail() && !this.isLoading()) this.loadDetail();
    if (!this.picture() && !this.pictureRequest.busy()) this.loadPicture();
    if (!this.statusTables().length && !this.tableRequest.busy()) this.loadTables();
  }

  protected loadDetail(): void {
    const { itemID } = this.itemDetailsData();
    const request = this.detailRequest.ask(this.inventory.getItemDetail(itemID));
    answerOf(request).then(
      (detail) => detail && this.detail.set(detail),
      () => undefined,
    );
  }

  private loadItem(): void {
    this.detail.set(undefined);
    this.picture.set(undefined);
    this.detailRequest.drop();
    this.pictureRequest.drop();
    this.selectedIndex.set(0);
    this.checkNetwork();
  }

  /** The item can do without its picture. */
  private loadPicture(): void {
    const { itemID } = this.itemDetailsData();
    const picture = this.thumbnails.load(this.inventory.getImageDetial(itemID), this.place);
    answerOf(this.pictureRequest.ask(picture)).then(
      (picture) => picture && this.picture.set(picture),
      (error: unknown) => console.error('The picture of an item could not be loaded', error),
    );
  }

  private loadTables(): void {
    if (!this.orderTabs.length) return;
    const codes = Object.values(orderKinds).map(({ table }) => table);
    answerOf(this.tableRequest.ask(this.inventory.getCodeDescription(codes.join()))).then(
      (tables) => tables && this.statusTables.set(tables),
      (error: unknown) => console.error('The states of orders could not be loaded', error),
    );
  }
}
