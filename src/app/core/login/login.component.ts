import type { HttpErrorResponse } from '@angular/common/http';
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { filter, fromEvent, map, merge } from 'rxjs';
import { environment } from '../../../environments/environment';
import { SplashScreen } from '../../platform/splash-screen';
import { closeOtherPages } from '../pages/close-other-pages';
import { CustomButtonComponent } from '../custom-button/custom-button.component';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { ErrorPageComponent } from '../error-page/error-page.component';
import { Figure } from '../figure/figure';
import { InitDataService } from '../pages/init-data.service';
import { onVisit } from '../pages/on-visit';
import { apiErrorOf, emptyAnswer } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { ServerHtmlDirective } from '../pieces/server-html.directive';
import type { CodeDescription } from '../session/descriptions';
import type { MobileInfo } from '../session/device-info';
import { InterruptedSignIn } from '../session/interrupted-sign-in';
import { type Language, languages } from '../language/language';
import { OtpService } from '../session/otp.service';
import { UserService } from '../session/user.service';
import { LoginType } from '../settings/enumerations';
import { getLocalItem, getLocalRecord, removeLocalItem, setLocalItem } from '../settings/local-item';
import { deviceLanguage } from '../language/device-language';

/** The terms on the first start; after that a choice of language and two ways to sign in. */
@Component({
  selector: 'app-login',
  imports: [
    CustomButtonComponent,
    ErrorPageComponent,
    IonContent,
    IonSpinner,
    ServerHtmlDirective,
    TranslatePipe,
  ],
  templateUrl: './login.component.html',
  styleUrl: './login.component.scss',
})
export class LoginComponent {
  private readonly userService = inject(UserService);
  private readonly optService = inject(OtpService);
  /** It ends with the next one, which may be somebody else's. */
  private readonly interrupted = inject(InterruptedSignIn);
  private readonly http = inject(HttpOauth);
  private readonly translate = inject(TranslateService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly initData = inject(InitDataService);
  private readonly splashScreen = inject(SplashScreen);
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);

  protected readonly languages = languages;
  protected readonly appVersion = environment.appVersion.toUpperCase();

  protected readonly isFristEnter = signal(false);
  protected readonly isConfirm = signal(false);
  /** Nobody accepts terms that haven't arrived. */
  protected readonly privacyData = new Figure<string>();
  protected readonly canStart = computed(() => this.isConfirm() && !!this.privacyData.value());
  protected readonly selectedLan = signal<Language>('en');
  protected readonly isSubmitting = signal(false);
  protected readonly mobileLoginClick = signal(false);

  constructor() {
    closeOtherPages();
    onVisit({ address: '/login', enter: () => this.enter() });
    // A browser's way back may show this page as it was left.
    const shownAgain = fromEvent<PageTransitionEvent>(window, 'pageshow').pipe(
      filter((event) => event.persisted),
    );
    merge(this.userService.identityPagesClosed, shownAgain)
      .pipe(takeUntilDestroyed())
      .subscribe(() => this.isSubmitting.set(false));
  }

  ionViewDidEnter(): void {
    this.hideSplashScreen();
  }

  hideSplashScreen(): void {
    void this.splashScreen.hide();
  }

  init(): void {
    this.isFristEnter.set(!getLocalRecord('isAgree'));
    if (!this.isFristEnter()) return this.selectLang((getLocalItem('cLan') as Language | null) ?? 'en');
    this.selectLang(deviceLanguage(navigator.language).language);
    const pages = this.http.get<CodeDescription[]>(
      `${environment.OVK_URL}external/param/codeDescription/privacyPage`,
    );
    this.privacyData.load(pages.pipe(map(termsIn)));
  }

  selectLang(language: Language): void {
    this.selectedLan.set(language);
    this.translate.use(language);
    setLocalItem('cLan', language);
  }

  protected onClick(): void {
    setLocalItem('isAgree', true);
    this.isFristEnter.set(false);
  }

  protected onClickLogin(): void {
    this.interrupted.end();
    setLocalItem('loginType', LoginType.AD);
    setLocalItem('showWorkOrderBanner', true);
    this.isSubmitting.set(true);
    this.dialogs.close();
    void this.onLogin();
  }

  protected onClickLoginNo(): void {
    this.interrupted.end();
    setLocalItem('showWorkOrderBanner', true);
    setLocalItem('loginType', LoginType.Mobile);
    if (getLocalItem('currentLoginType') !== LoginType.Mobile) return this.goOtpPage();
    if (this.mobileLoginClick()) return;
    this.mobileLoginClick.set(true);
    void this.refreshTokenByMobileLogin();
  }

  private enter(): void {
    this.init();
    this.isSubmitting.set(false);
    this.initData.logoutInitData();
  }

  private async onLogin(): Promise<void> {
    try {
      if (!(await this.userService.isAnswered(this.userService.getClientId())))
        return this.isSubmitting.set(false);
      const target = getLocalItem('preserveStateUrl') ?? 'admin/communication';
      // With this fragment the identity service offers every kind of account.
      this.userService.login(target, this.route.snapshot.fragment !== 'non-ad');
      removeLocalItem('preserveStateUrl');
      setLocalItem('currentLoginType', getLocalItem('loginType'));
    } catch (failure) {
      console.error(failure);
      this.isSubmitting.set(false);
      this.userService.showErrorInfo(await apiErrorOf(failure as HttpErrorResponse));
    }
  }

  /** Whoever signed in by phone last needs no new passcode while their refresh token lasts. */
  private async refreshTokenByMobileLogin(): Promise<void> {
    try {
      const renewal = this.userService.refreshToken(getLocalItem('refresh_token') ?? '');
      if (!(await this.userService.opensWithout(renewal))) {
        const tokens = await renewal;
        if (!tokens?.access_token) return this.goOtpPage();
        await this.optService.completeSignIn(tokens);
      }
      this.mobileLoginClick.set(false);
    } catch {
      this.goOtpPage();
    }
  }

  private goOtpPage(): void {
    const known = getLocalRecord<MobileInfo>('mobile_info');
    if (known) {
      setLocalItem('mobile_info', JSON.stringify({ regionCode: known.regionCode, contactNo: '' }));
    }
    void this.router.navigateByUrl('/otp/mobile-no');
    this.mobileLoginClick.set(false);
  }
}

/** In the device's language. */
function termsIn(pages: readonly CodeDescription[]): string {
  const { tag } = deviceLanguage(navigator.language);
  const terms = pages[0]?.codeDescriptions?.find(({ lang }) => lang === tag)?.description;
  if (!terms) throw emptyAnswer;
  return terms;
}
