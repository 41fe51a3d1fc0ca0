import { Component, computed, inject, linkedSignal, signal, viewChild } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationError,
  NavigationStart,
  Router,
} from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, map, merge, type Observable } from 'rxjs';
import { DateService } from '../../core/date/date.service';
import { dayChange } from '../../core/date/day-change';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { NoAnswer } from '../../core/requests/api-error';
import { isSharedDevice } from '../../core/session/shared-device';
import type { UserProfile } from '../../core/session/user-profile';
import { UserService } from '../../core/session/user.service';
import { NavbarActionIcon, NavbarIcon } from '../../core/settings/enumerations';
import { CustomStorage } from '../../core/storage/custom-storage';
import { KIOSK_PAGE } from '../../core/storage/shared-keys';
import { WayBack } from '../../core/pages/way-back';
import { isWechatEnv } from '../../core/wechat/wechat-env';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { EDocumentService } from '../e-document.service';
import { DefectWidgetComponent } from './defect-widget.component';
import { DocumentWidgetComponent } from './document-widget.component';
import { EDocumentWidgetComponent } from './e-document-widget.component';
import { HomeSummary } from './home-summary';
import { PatrolBannersComponent } from './patrol-banners.component';
import { QuickScanComponent } from './quick-scan.component';
import { TechnicalWidgetComponent } from './technical-widget.component';
import { WorkOrderBannerComponent } from './work-order-banner.component';
import { WorkOrderNotice } from './work-order-notice';

const PATROL_SLIDE = 0;
const WORK_ORDER_SLIDE = 1;

/** The first screen of the day: what waits for the user, in one look, and one tap to it. */
@Component({
  selector: 'app-communication',
  imports: [
    DefectWidgetComponent,
    DocumentWidgetComponent,
    EDocumentWidgetComponent,
    ErrorPageComponent,
    IonContent,
    IonHeader,
    NavbarComponent,
    PatrolBannersComponent,
    QuickScanComponent,
    TechnicalWidgetComponent,
    TquiSnackbarAboveDirective,
    TranslatePipe,
    WorkOrderBannerComponent,
  ],
  providers: [HomeSummary, WorkOrderNotice],
  templateUrl: './communication.component.html',
  styleUrl: './communication.component.scss',
})
export class CommunicationComponent {
  private readonly dates = inject(DateService);
  private readonly network = inject(Network);
  private readonly router = inject(Router);
  private readonly storage = inject(CustomStorage);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserService);
  private readonly wayBack = inject(WayBack);
  private readonly content = viewChild.required(IonContent);
  protected readonly notice = inject(WorkOrderNotice);
  protected readonly summary = inject(HomeSummary);

  private readonly isOffline = signal(false);
  /** In place of the widgets when there was no network to load them by. */
  protected readonly failure = computed(() =>
    this.isOffline() || this.summary.isOutOfReach() ? new NoAnswer('No network connection') : undefined,
  );
  protected readonly scans = signal(0);
  protected readonly slide = signal(PATROL_SLIDE);
  private readonly today = signal(new Date());
  /** How far down the page was when the user went on from it. */
  private place = 0;

  /** After a sign-out nobody has a name, while this page still leaves. */
  protected readonly username = linkedSignal<UserProfile, string>({
    source: () => this.user.currentUserInfo,
    computation: ({ userId, displayName }, last) => (userId ? displayName : (last?.value ?? '')),
  });
  protected readonly date = computed(() => {
    this.translate.currentLang();
    return this.dates.formatDate(this.today(), this.translate.instant('COMMUNICATION.DATE_FORMAT_STR'));
  });
  /** The tabs of WeChat lead to menu and notifications. */
  protected readonly isWechatEnv = isWechatEnv();
  protected readonly menuIcon = NavbarIcon.Menu;
  protected readonly bell = NavbarActionIcon.Bell;

  constructor() {
    onVisit({
      address: ['/admin/communication', '/wechat/wechatTabs/home'],
      enter: () => this.enter(),
      // In the morning the phone wakes up where it was left.
      follow: [
        [dayChange(inject(AppLifecycle).resumed), () => this.enter()],
        [this.isOpening(), (isOpening) => this.makeRoom(isOpening)],
      ],
      leave: () => this.leave(),
    });
  }

  /** A page that was hidden stands at its top. */
  ionViewWillEnter(): void {
    if (this.place && this.wayBack.isUnderWay) void this.content().scrollToPoint(0, this.place);
  }

  protected enter(): void {
    if (isSharedDevice()) return void this.returnToPatrols();
    this.today.set(new Date());
    this.slide.set(PATROL_SLIDE);
    this.isOffline.set(!this.network.online());
    this.summary.enter(!this.isOffline());
  }

  /** Whether the user opens something: another page, until that is refused, or a document over this one. */
  private isOpening(): Observable<boolean> {
    const isRefused = (event: unknown) =>
      event instanceof NavigationError ||
      (event instanceof NavigationCancel && event.code === NavigationCancellationCode.GuardRejected);
    const pages = this.router.events.pipe(
      filter((event) => event instanceof NavigationStart || isRefused(event)),
      map((event) => event instanceof NavigationStart),
    );
    return merge(pages, toObservable(inject(EDocumentService).isFetching));
  }

  private makeRoom(isOpening: boolean): void {
    if (isOpening) this.summary.giveWay();
    else this.summary.goOn(this.network.online());
  }

  private async leave(): Promise<void> {
    this.summary.leave();
    this.scans.set(0);
    this.place = (await this.content().getScrollElement()).scrollTop;
  }

  /** Guards share this device: it shows nobody's own page. */
  private async returnToPatrols(): Promise<void> {
    const page = await this.storage.get<string>(KIOSK_PAGE);
    await this.router.navigateByUrl(page ?? '/admin/startPatrol');
  }

  protected openNotice(): void {
    if (this.notice.isOpen()) return;
    this.slide.set(WORK_ORDER_SLIDE);
    this.summary.openNotice();
  }

  protected openNotifications(): void {
    void this.router.navigateByUrl('/admin/notifications');
  }
}
