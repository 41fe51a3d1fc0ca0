import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { filter } from 'rxjs';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { isSharedDevice } from '../../core/session/shared-device';
import { UserService } from '../../core/session/user.service';
import { NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/pages/way-back';
import { PatrolUploadService } from '../../epatrol/upload/patrol-upload.service';
import type { UnsyncedPatrolItem } from '../../epatrol/unsynced-patrol-items';
import { UnsyncedPatrolService } from '../../epatrol/unsynced-patrol.service';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../kit/core/dialog/tqui-dialog.module';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import { Network } from '../../platform/network';
import { isExhausted } from '../queue/sender-state';
import type { UnsyncContentItem } from '../queue/unsync-content-item';
import { WorkOrderService } from '../work-order.service';
import { PatrolUnsyncedComponent } from '../../epatrol/unsynced/patrol-unsynced.component';
import { UnsyncedContentCardComponent } from './unsynced-content-card.component';

const WORK_ORDERS = 1;
const PATROLS = 2;

/** What this device still has to send: changes of work orders, and what patrols have left. */
@Component({
  selector: 'app-unsynced-content',
  imports: [
    CardListComponent,
    CustomButtonComponent,
    ErrorPageComponent,
    IonFooter,
    IonHeader,
    NavbarComponent,
    PatrolUnsyncedComponent,
    TquiButtonModule,
    TquiChipModule,
    TquiDialogModule,
    TquiSnackbarAboveDirective,
    TranslatePipe,
    UnsyncedContentCardComponent,
  ],
  templateUrl: './unsynced-content.component.html',
  styleUrls: ['./unsynced-content.component.scss', '../../core/dialog/notice.scss'],
})
export class UnsyncedContentComponent {
  private readonly workOrders = inject(WorkOrderService);
  private readonly patrols = inject(UnsyncedPatrolService);
  private readonly patrolSender = inject(PatrolUploadService);
  private readonly user = inject(UserService);
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private readonly patrolList = viewChild(PatrolUnsyncedComponent);

  /** On a shared patrol device: the patrols alone, with a way back in place of the menu. */
  protected readonly patrolUnsync = signal(false);
  private readonly chosenTab = signal(WORK_ORDERS);
  protected readonly selectedIndex = computed(() => (this.patrolUnsync() ? PATROLS : this.chosenTab()));

  /** Undefined until they have been read. */
  protected readonly changes = signal<readonly UnsyncContentItem[] | undefined>(undefined);
  protected readonly patrolItems = signal<readonly UnsyncedPatrolItem[] | undefined>(undefined);
  protected readonly count = computed(
    () => (this.selectedIndex() === PATROLS ? this.patrolItems() : this.changes())?.length,
  );

  /** The first change, or a patrol item, has used up its attempts. */
  protected readonly isRetry = signal(false);
  protected readonly isRetryPatrol = signal(false);
  protected readonly hasFailed = computed(() =>
    this.selectedIndex() === PATROLS ? this.isRetryPatrol() : this.isRetry(),
  );

  protected readonly mayReadPatrols = computed(() => this.user.hasPermission('OVK_OP:rUnsynedCon'));
  protected readonly isOnline = inject(Network).online;
  /** The patrols' upload, or the first change, that the user asked for is on its way. */
  protected readonly unsyncedLoading = signal(false);
  private readonly isSending = signal(false);
  protected readonly isRetrying = computed(() =>
    this.selectedIndex() === PATROLS ? this.unsyncedLoading() : this.isSending(),
  );
  protected readonly showOfflinePage = signal(false);
  protected readonly WORK_ORDERS = WORK_ORDERS;
  protected readonly PATROLS = PATROLS;
  protected readonly NavbarIcon = NavbarIcon;

  constructor() {
    inject(ActivatedRoute)
      .queryParamMap.pipe(takeUntilDestroyed())
      .subscribe((query) =>
        this.chosenTab.set(Number(query.get('index')) === PATROLS ? PATROLS : WORK_ORDERS),
      );
    const patrolsTried = this.patrolSender
      .getMessage()
      .pipe(filter(({ type }) => type === 'retryUploadComplete'));
    onVisit({
      address: '/admin/unsyncedContent',
      enter: () => this.enter(),
      follow: [
        [this.workOrders.onUnsyncContentChange, () => this.init()],
        [patrolsTried, () => this.showTriedPatrols()],
      ],
      leave: () => this.leave(),
    });
  }

  protected async doRefresh({ target }: Event): Promise<void> {
    await this.init().finally(() => (target as HTMLIonRefresherElement).complete());
  }

  protected onChipClick(tab: number): void {
    this.chosenTab.set(tab);
    void this.init();
  }

  protected async getPatrolData(): Promise<void> {
    const [items, hasStopped] = this.mayReadPatrols() ? await this.patrols.rangData() : [[], false];
    this.patrolItems.set(items);
    this.isRetryPatrol.set(hasStopped);
  }

  protected onRetry(): void {
    if (this.selectedIndex() === WORK_ORDERS) void this.sendFirstChange();
    else if (!this.isOnline()) this.showOfflinePage.set(true);
    else if (!this.unsyncedLoading()) {
      this.unsyncedLoading.set(true);
      this.patrolSender.uploadAutoHand();
    }
  }

  protected toDetail(id: number): void {
    void this.router.navigate(['/admin/workOrderTabs/workorder/home'], {
      queryParams: { id, isNotificationEnter: true },
    });
  }

  protected onLeftClick(): void {
    void this.wayBack.up('/admin/startPatrol');
  }

  private async sendFirstChange(): Promise<void> {
    if (this.isSending()) return;
    this.isSending.set(true);
    await this.workOrders.retryHead();
    this.isSending.set(false);
  }

  private enter(): void {
    this.patrolUnsync.set(isSharedDevice());
    void this.init();
  }

  private leave(): void {
    this.unsyncedLoading.set(false);
    this.showOfflinePage.set(false);
    this.patrolList()?.close();
  }

  private async init(): Promise<void> {
    if (this.selectedIndex() === WORK_ORDERS) {
      const changes = (await this.workOrders.getUnsyncContent()) ?? [];
      this.changes.set(changes);
      this.isRetry.set(!!changes.length && isExhausted(changes[0], this.workOrders.syncParams.retryCount));
    }
    await this.getPatrolData();
  }

  private showTriedPatrols(): void {
    // An upload that was under way ends first.
    this.unsyncedLoading.set(this.patrolSender.isRetrying);
    void this.getPatrolData();
  }
}
