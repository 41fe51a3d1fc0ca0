import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { eDocumentOf } from '../../core/push/push-payload';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, noConnection } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { type Gesture, PagedList } from '../../core/requests/paged-list';
import { NavbarIcon } from '../../core/settings/enumerations';
import { WayBack } from '../../core/pages/way-back';
import { isWechatEnv } from '../../core/wechat/wechat-env';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { Network } from '../../platform/network';
import { EDocumentService } from '../e-document.service';
import { type NotificationRecord, NotificationsService } from '../notifications.service';
import { NotificationListComponent } from './notification-list.component';
import { targetOf } from './notification-types';
import { NotificationsSkeletonComponent } from './notifications-skeleton.component';

const PAGE_SIZE = 10;

/** What the user was told, newest first. A tap opens what it was about. */
@Component({
  selector: 'app-notifications',
  imports: [
    ErrorPageComponent,
    IonHeader,
    NavbarComponent,
    NotificationListComponent,
    NotificationsSkeletonComponent,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  templateUrl: './notifications.component.html',
  styleUrl: './notifications.component.scss',
})
export class NotificationsComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly eDocuments = inject(EDocumentService);
  private readonly wayBack = inject(WayBack);
  private readonly network = inject(Network);
  private readonly notificationsService = inject(NotificationsService);
  private readonly router = inject(Router);

  private readonly list = new PagedList<NotificationRecord, null>(
    (_, page) =>
      this.network.online()
        ? this.notificationsService.getNotificationList({ page, size: PAGE_SIZE })
        : noConnection,
    ({ id }) => id,
  );
  private readonly count = new LatestRequest();

  protected readonly notificationDatas = this.list.rows;
  protected readonly isGrowing = this.list.isGrowing;
  protected readonly isCutShort = this.list.isCutShort;
  protected readonly isLoading = this.list.isLoading;
  protected readonly failure = this.list.failure;
  protected readonly hadUnRead = toSignal(this.notificationsService.hadUnRead, { requireSync: true });
  protected readonly isWechatEnv = isWechatEnv();
  protected readonly backIcon = NavbarIcon.Back;

  constructor() {
    onVisit({
      address: ['/admin/notifications', '/wechat/wechatTabs/notification'],
      exact: true,
      enter: () => this.init(),
    });
  }

  protected init(pull?: Gesture): void {
    this.count.ask(this.notificationsService.getReadCount()).subscribe({
      next: (count) => this.notificationsService.hadUnRead.next(count > 0),
      error: (failure: unknown) => console.error('Unread notifications not counted', failure),
    });
    const isBack = this.wayBack.isUnderWay && this.notificationDatas().length > 0;
    const rows = isBack ? this.list.renew() : this.list.load(null, pull);
    rows.catch((failure: ApiError) => {
      if (this.notificationDatas().length) this.dialogs.showFailure(failure);
    });
  }

  protected loadMoreData(): void {
    void this.list.more();
  }

  protected async allRead(): Promise<void> {
    if (!this.hadUnRead()) return;
    try {
      await answerOf(this.notificationsService.putAllRead());
      this.init();
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
    }
  }

  protected toDetail(notification: NotificationRecord): void {
    if (!notification.read) this.markRead(notification.id);
    const { targetId } = notification;
    const type = eDocumentOf(notification);
    if (type) return void this.eDocuments.openFromPage({ type, targetId });
    const page = targetOf(notification);
    if (page) void this.router.navigate([page.path], { queryParams: page.queryParams });
  }

  /** What it is about opens all the same when the server doesn't learn of it. */
  private markRead(id: number): void {
    this.notificationsService.putSingleRead(id).subscribe({
      next: () =>
        this.list.update((rows) => rows.map((row) => (row.id === id ? { ...row, read: true } : row))),
      error: (failure: unknown) => console.error('Notification not marked as read', failure),
    });
  }

  protected back(): void {
    void this.wayBack.go();
  }
}
