import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { Subject, takeUntil } from 'rxjs';
import { WeChat } from '../../../platform/wechat';
import { CustomButtonComponent } from '../../custom-button/custom-button.component';
import { ErrorPageComponent } from '../../error-page/error-page.component';
import { KeyboardSafeareaDirective } from '../../pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../navbar/navbar.component';
import { onVisit } from '../../pages/on-visit';
import { answerOf } from '../../requests/answer-of';
import { isOutage } from '../../requests/api-error';
import { InterruptedSignIn } from '../../session/interrupted-sign-in';
import { OtpService } from '../../session/otp.service';
import { LoginType, NavbarIcon } from '../../settings/enumerations';
import { getLocalItem, setLocalItem } from '../../settings/local-item';
import { WayBack } from '../../pages/way-back';
import { Countdown } from './countdown';
import { maskedNumber } from './masked-number';
import { PasscodeComponent } from './passcode.component';
import { passcodeLength } from './typed-code';

const PasscodeInputState = {
  Default: 0,
  /** The passcode is wrong. */
  InputError: 1,
  /** It could not be checked. */
  LimitError: 2,
} as const;
type PasscodeInputState = (typeof PasscodeInputState)[keyof typeof PasscodeInputState];

/** Asks for the passcode that was sent to a phone; or says that the number may not use the app. */
@Component({
  selector: 'app-auth',
  imports: [
    CustomButtonComponent,
    ErrorPageComponent,
    IonContent,
    IonHeader,
    KeyboardSafeareaDirective,
    NavbarComponent,
    PasscodeComponent,
    TranslatePipe,
  ],
  templateUrl: './auth.component.html',
  styleUrl: '../otp.scss',
})
export class AuthComponent {
  private readonly otpService = inject(OtpService);
  private readonly router = inject(Router);
  private readonly wechat = inject(WeChat);
  private readonly countdown = new Countdown();
  protected readonly interrupted = inject(InterruptedSignIn);
  private readonly wayBack = inject(WayBack);
  /** Whoever has closed the page is not signed in by a late answer. */
  private readonly left = new Subject<void>();

  /** Seconds before a new passcode can be asked for. */
  protected readonly Max_Count_Down_Time = 59;
  protected readonly leftIcon = NavbarIcon.Close;
  protected readonly errors: Readonly<Record<PasscodeInputState, string>> = {
    [PasscodeInputState.Default]: '',
    [PasscodeInputState.InputError]: 'OTP.INCORRECT_PASSCODE',
    [PasscodeInputState.LimitError]: 'OTP.LIMIT_PASSCODE',
  };

  protected readonly isNotExistPhone = signal(false);
  protected readonly phoneNoRegionCode = signal('');
  protected readonly phoneNo = signal('');
  protected readonly phoneNoHidden = computed(() => maskedNumber(this.phoneNo()));
  protected readonly code = signal('');
  protected readonly canSubmit = signal(false);
  protected readonly isSubmitting = signal(false);
  protected readonly isWaiting = computed(
    () => this.isSubmitting() || (this.interrupted.waiting() && !this.interrupted.canRetry()),
  );
  protected readonly otpStatus = signal<PasscodeInputState>(PasscodeInputState.Default);
  protected readonly timedown = this.countdown.seconds;
  protected readonly isResending = computed(() => this.timedown() > 0);

  constructor() {
    onVisit({
      address: '/otp/auth',
      enter: () => {
        this.getSearchParams();
        this.startInterval();
        // Nothing has been sent: the user may ask again at once.
        if (this.router.url.includes('error=noNetwork')) this.terminalInterval();
      },
      leave: () => {
        this.terminalInterval();
        this.left.next();
      },
    });
  }

  protected goBack(): void {
    const loginType = getLocalItem('loginType');
    if (loginType === LoginType.Wechat) void this.wechat.relaunch('/pages/index/index');
    if (loginType === LoginType.Mobile) void this.wayBack.up();
  }

  protected onCodeChanged(code: string): void {
    this.code.set(code);
    this.canSubmit.set(code.length === passcodeLength);
    if (!code) this.otpStatus.set(PasscodeInputState.Default);
  }

  protected async onSubmit(): Promise<void> {
    this.canSubmit.set(false);
    this.isSubmitting.set(true);
    await this.check();
    this.isSubmitting.set(false);
  }

  protected onResendPasscode(): void {
    if (this.isResending()) return;
    this.startInterval();
    this.otpService.resendPassCode(this.phoneNoRegionCode(), this.phoneNo()).catch((failure: unknown) => {
      if (isOutage(failure)) this.terminalInterval();
    });
  }

  private getSearchParams(): void {
    const { queryParamMap } = this.router.parseUrl(this.router.url);
    this.isNotExistPhone.set(queryParamMap.get('error') === 'notExistPhone');
    this.phoneNoRegionCode.set(queryParamMap.get('phoneNoRegionCode') ?? '');
    this.phoneNo.set(queryParamMap.get('phoneNo') ?? '');
  }

  private startInterval(): void {
    this.onCodeChanged('');
    this.countdown.start(this.Max_Count_Down_Time);
  }

  private terminalInterval(): void {
    this.countdown.stop();
  }

  private async check(): Promise<void> {
    const regionCode = this.phoneNoRegionCode();
    const phoneNo = this.phoneNo();
    const request = this.otpService.checkSMSAuthentication(this.code(), regionCode, phoneNo);
    try {
      const answer = await answerOf(request.pipe(takeUntil(this.left)));
      if (answer?.status === 'SUCCESS') {
        this.otpStatus.set(PasscodeInputState.Default);
        await this.otpService.beginSession(answer.data, regionCode, phoneNo);
      } else if (answer) {
        setLocalItem('phone_session', answer.data.session);
        this.otpStatus.set(PasscodeInputState.InputError);
      }
    } catch (failure) {
      console.error(failure);
      this.terminalInterval();
      this.otpStatus.set(PasscodeInputState.LimitError);
    }
  }
}
