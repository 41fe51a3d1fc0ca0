import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  untracked,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { Platform } from '@ionic/angular/platform';
import { TranslatePipe } from '@ngx-translate/core';
import { filter, merge, Subject, type Subscription } from 'rxjs';
import { environment } from '../../../environments/environment';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { OtherApps } from '../../platform/other-apps';
import { Runtime } from '../../platform/runtime';
import { SplashScreen } from '../../platform/splash-screen';
import { type DateInput } from '../date/dayjs';
import { isOnScreen } from '../pages/is-on-screen';
import { NavbarComponent } from '../navbar/navbar.component';
import { pressBack } from '../pages/back-presses';
import { type ApiError, isUnanswered, NotAsked, settledElsewhere } from '../requests/api-error';
import { ServerCode } from '../requests/server-code';
import { UserService } from '../session/user.service';
import { AppStoreLink, NavbarIcon, OvkStatus } from '../settings/enumerations';
import { getLocalItem } from '../settings/local-item';
import { WayBack } from '../pages/way-back';
import { CopyRowComponent } from './copy-row.component';
import { ErrorDialogComponent } from './error-dialog.component';
import { NoNetworkSymbolComponent } from './no-network-symbol.component';
import { failedLoadContent, type PageContent, pageContentOf, unknownError } from './page-content';
import { Readmission, reasonOf } from './readmission';

const STORES: Readonly<Record<string, string>> = { google: AppStoreLink.Google, baidu: AppStoreLink.Huawei };

/**
 * Everything that replaces normal content: a page of its own for a failure or a lack of access, an empty state inside
 * a list, or a dialog for a failed request.
 */
@Component({
  selector: 'app-error-page',
  imports: [
    CopyRowComponent,
    ErrorDialogComponent,
    IonHeader,
    NavbarComponent,
    NoNetworkSymbolComponent,
    TranslatePipe,
  ],
  templateUrl: './error-page.component.html',
  styleUrl: './error-page.component.scss',
  // A dialog takes no room in the page.
  host: { '[style.display]': "type() === 'modal' ? 'contents' : null" },
})
export class ErrorPageComponent {
  private readonly route = inject(ActivatedRoute).snapshot;
  private readonly router = inject(Router);
  private readonly wayBack = inject(WayBack);
  private readonly platform = inject(Platform);
  private readonly runtime = inject(Runtime);
  private readonly lifecycle = inject(AppLifecycle);
  private readonly otherApps = inject(OtherApps);
  private readonly splashScreen = inject(SplashScreen);
  private readonly user = inject(UserService);
  private readonly readmission = inject(Readmission);

  /** Why a load has failed, shown in place of its content with a way to try again. Goes before the other inputs. */
  readonly info = input<ApiError>();
  readonly type = input<'page' | 'modal'>('page');
  /** An address that holds a code wins. */
  readonly errorCode = input('');
  readonly errorMessage = input<string>();
  readonly showDialog = input(false);
  readonly timestamp = input<DateInput>();
  readonly traceId = input<string>();
  readonly dialogClass = input('error-page-dialog');
  /** Chooses the text of an empty list of work orders: a status, or "ongoing" or "target" for the schedule. */
  readonly workorderType = input<string>(OvkStatus.Pending);

  readonly showDialogChange = output<boolean>();
  /** The page's button, when it has no action of its own. */
  readonly onBtnClick = output();

  protected readonly code = computed(
    () => this.info()?.code ?? this.route.paramMap.get('errorCode') ?? this.errorCode(),
  );
  protected readonly content = computed(() => {
    const failure = this.info();
    if (failure) return failedLoadContent(failure);
    if (this.type() === 'modal') return undefined;
    const isPage = this.route.paramMap.has('errorCode');
    return this.complete(
      pageContentOf(this.code(), this.workorderType()) ?? (isPage ? unknownError : undefined),
    );
  });
  // An expired session has a dialog of its own.
  protected readonly dialogOpen = computed(
    () => this.type() === 'modal' && this.showDialog() && this.code() !== ServerCode.SessionExpired,
  );
  protected readonly primaryButtons = ['ERROR_PAGE.UPDATE_NOW', 'ERROR_PAGE.CLOSE_APP'];
  protected readonly menuIcon = NavbarIcon.Menu;
  protected readonly uuid = getLocalItem('uuid') || '-';
  protected readonly failedTrace = computed(
    () => this.info()?.traceId ?? this.route.paramMap.get('traceId') ?? this.traceId(),
  );

  private backButton?: Subscription;

  constructor() {
    const host = inject<ElementRef<Element>>(ElementRef).nativeElement;
    const network = inject(Network);
    const online = network.changes.pipe(filter((online) => online && isUnanswered(this.info())));
    // It may have returned just before the user is told that there was none.
    const returned = new Subject<void>();
    afterRenderEffect(() => {
      if (!(this.info() instanceof NotAsked)) return;
      untracked(() => network.online() && returned.next());
    });
    const admitted = this.readmission.happened.pipe(filter(() => this.info() === settledElsewhere));
    // A page that is kept alive loads anew when the user comes back to it.
    merge(online, returned, admitted)
      .pipe(
        filter(() => isOnScreen(host)),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.onBtnClick.emit());
  }

  ionViewDidEnter(): void {
    void this.splashScreen.hide();
    // There is no way back from an outdated app.
    if (this.code() === 'outOfDate') {
      this.backButton = this.platform.backButton.subscribeWithPriority(1, () => undefined);
    }
  }

  ionViewWillLeave(): void {
    this.backButton?.unsubscribe();
  }

  ionViewDidLeave(): void {
    if (reasonOf(this.code())) this.readmission.happened.next();
  }

  protected press(button: string): void {
    switch (button) {
      case 'COMMON.GO_BACK':
        return this.goBack();
      case 'SHELL.LOGOUT':
        return this.user.logout();
      case 'ERROR_PAGE.CLOSE_APP':
        return void this.lifecycle.exit();
      case 'ERROR_PAGE.UPDATE_NOW':
        return this.otherApps.openPage(STORES[environment.pushPlatform]);
      default:
        this.onBtnClick.emit();
    }
  }

  private goBack(): void {
    if (this.code() === 'notExistPhone') return this.onBtnClick.emit();
    // It stands in place of a record, which has its own way out.
    if (this.info()) return pressBack(() => void this.wayBack.go());
    // What concerns the whole app has no page before it that would fare better.
    if (this.router.url.startsWith('/generalError/'))
      void this.router.navigateByUrl('/', { replaceUrl: true });
    else void this.wayBack.go();
  }

  private complete(content: PageContent | undefined): PageContent | undefined {
    switch (this.code()) {
      case 'ADError': {
        const query = this.route.queryParamMap;
        return (
          content && {
            ...content,
            title: query.get('error') ?? '',
            description: [query.get('error_description') ?? ''],
          }
        );
      }
      case 'outOfDate':
        return this.runtime.system === 'android' ? content : content && { ...content, button: undefined };
      default:
        return content;
    }
  }
}
