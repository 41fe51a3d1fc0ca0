import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { KeyboardSafeareaDirective } from '../../../core/pieces/keyboard-safearea.directive';
import { NavbarComponent } from '../../../core/navbar/navbar.component';
import { Countdown } from '../../../core/otp/auth/countdown';
import { maskedNumber } from '../../../core/otp/auth/masked-number';
import { PasscodeComponent } from '../../../core/otp/auth/passcode.component';
import { passcodeLength } from '../../../core/otp/auth/typed-code';
import { answerOf } from '../../../core/requests/answer-of';
import type { ApiError } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import type { MobileInfo } from '../../../core/session/device-info';
import { NavbarIcon } from '../../../core/settings/enumerations';
import { getLocalRecord, setLocalItem } from '../../../core/settings/local-item';
import { TquiModalRef } from '../../../kit/core/modal/tqui-modal-ref';
import { TquiInputFieldModule } from '../../../kit/fields/input-field/tqui-input-field.module';
import { TquiPopoverSelectFieldModule } from '../../../kit/fields/popover-select-field/tqui-popover-select-field.module';
import { TquiTextareaFieldModule } from '../../../kit/fields/textarea-field/tqui-textarea-field.module';
import { type EDocumentPreviewRequest, PASSCODE_NEEDED } from '../../e-document';
import { EDocumentViewer } from '../../e-document-viewer';
import { EDocumentService } from '../../e-document.service';
import { isRefusal, otpFailureOf, refusalText } from './otp-failure';

/** Seconds before a new passcode can be asked for. */
const Max_Count_Down_Time = 59;

const regionOf = (code: string) => ({ key: code, label: code });

/** Sends a passcode to the phone of a staff member, takes it back, and shows the document that it was wanted for. */
@Component({
  selector: 'app-passcode-otp',
  imports: [
    CustomButtonComponent,
    IonSpinner,
    KeyboardSafeareaDirective,
    NavbarComponent,
    PasscodeComponent,
    TquiInputFieldModule,
    TquiPopoverSelectFieldModule,
    TquiTextareaFieldModule,
    TranslatePipe,
  ],
  templateUrl: './passcode-otp.component.html',
  styleUrls: ['../../../core/otp/otp.scss', './passcode-otp.component.scss'],
})
export class PasscodeOtpComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly documents = inject(EDocumentService);
  private readonly modal = inject(TquiModalRef);
  private readonly viewer = inject(EDocumentViewer);
  private readonly countdown = new Countdown();
  /** A late answer counts for nothing once the user has gone back or closed the dialog. */
  private readonly latest = new LatestRequest();
  /** The passcode was right, so that only the document is still to be fetched. */
  private isVerified = false;

  readonly request = input.required<EDocumentPreviewRequest>();

  protected readonly closeIcon = NavbarIcon.Close;
  protected readonly staffNoLength = 6;
  protected readonly regionCodeOptions = [regionOf('+852')];

  protected readonly step = signal<'staff' | 'passcode' | 'loading' | 'document'>('staff');
  protected readonly isBusy = this.latest.busy;

  protected readonly employeeId = signal('');
  protected readonly smsPhoneNo = signal('');
  protected readonly selectedOption = signal(
    regionOf(getLocalRecord<MobileInfo>('mobile_info')?.regionCode ?? '+852'),
  );
  protected readonly canGetCode = computed(() => this.employeeId() !== '' && this.smsPhoneNo() !== '');

  protected readonly phoneNoHidden = computed(
    () => `${this.selectedOption().key} ${maskedNumber(this.smsPhoneNo())}`,
  );
  protected readonly code = signal('');
  /** Stays until the boxes are empty. */
  protected readonly isOtpError = signal(false);
  protected readonly otpErrorText = signal('');
  /** This very code: another one may be tried. */
  private readonly isRefused = signal(false);
  protected readonly canSubmit = computed(
    () => this.code().length === passcodeLength && !this.isRefused() && !this.isBusy(),
  );
  protected readonly timedown = this.countdown.seconds;
  /** Another passcode would void the one that is being checked. */
  protected readonly mayResend = computed(() => !this.timedown() && !this.isBusy());

  constructor() {
    this.documents.closeEdocumentPreview$.pipe(takeUntilDestroyed()).subscribe(() => this.close());
    inject(DestroyRef).onDestroy(() => this.stop());
  }

  /** One step back first, unless the passcode has served its turn. An open document takes the dialog along by itself. */
  protected close(): void {
    this.stop();
    if (this.step() === 'passcode') this.step.set('staff');
    else if (this.step() !== 'document') this.modal.close();
  }

  protected async getPasscode(): Promise<void> {
    if (this.isBusy() || !this.canGetCode()) return;
    if (!(await this.sendPasscode())) return;
    this.keepRegionCode();
    this.step.set('passcode');
    this.startCode();
  }

  protected async resend(): Promise<void> {
    if (!this.mayResend()) return;
    this.startCode();
    // Nothing has been sent: the user may ask again at once.
    if (!(await this.sendPasscode())) this.countdown.stop();
  }

  protected onCodeChanged(code: string): void {
    this.code.set(code);
    this.isRefused.set(false);
    this.isVerified = false;
    if (!code) this.isOtpError.set(false);
  }

  protected async submit(): Promise<void> {
    if (!this.canSubmit()) return;
    if (!this.isVerified) this.isVerified = await this.verify();
    if (this.isVerified) await this.showDocument();
  }

  /** False when it wasn't sent, of which the user knows. */
  private async sendPasscode(): Promise<boolean> {
    const staff = {
      employeeId: this.employeeId(),
      smsPhoneNoRegionCode: this.selectedOption().key,
      smsPhoneNo: this.smsPhoneNo(),
    };
    try {
      return (await this.answerOf(this.documents.generateOTP(staff))) !== undefined;
    } catch (failure) {
      this.showOtpFailure(failure as ApiError);
      return false;
    }
  }

  private async verify(): Promise<boolean> {
    try {
      const answer = await this.answerOf(this.documents.verifyOTP({ otp: this.code() }));
      this.isOtpError.set(false);
      return answer !== undefined;
    } catch (failure) {
      const isWrong = isRefusal(failure as ApiError);
      this.isRefused.set(isWrong);
      this.isOtpError.set(isWrong);
      this.otpErrorText.set(refusalText(failure as ApiError));
      if (!isWrong) this.dialogs.showFailure(failure as ApiError);
      return false;
    }
  }

  private async showDocument(): Promise<void> {
    this.step.set('loading');
    try {
      const file = await this.answerOf(this.documents.getRequestObservable(this.request()));
      if (!file) return this.step.set('passcode');
      this.step.set('document');
      this.countdown.stop();
      await this.viewer.show(file);
      this.modal.close();
    } catch (failure) {
      this.step.set('passcode');
      // The time for which it opens documents may be over.
      if ((failure as ApiError).code === PASSCODE_NEEDED) this.isVerified = false;
      this.documents.showOpeningFailure(failure as ApiError);
    }
  }

  /** None when the user has gone back, or the app to an error page. */
  private answerOf<T>(request: Observable<T>): Promise<T | undefined> {
    return answerOf(this.latest.ask(request));
  }

  private startCode(): void {
    this.onCodeChanged('');
    this.countdown.start(Max_Count_Down_Time);
  }

  private stop(): void {
    this.latest.drop();
    this.countdown.stop();
  }

  private keepRegionCode(): void {
    const info = { contactNo: '', ...getLocalRecord<MobileInfo>('mobile_info') };
    setLocalItem('mobile_info', JSON.stringify({ ...info, regionCode: this.selectedOption().key }));
  }

  private showOtpFailure(failure: ApiError): void {
    const reason = otpFailureOf(failure);
    if (reason.kind === 'staff') {
      this.dialogs.show({
        content: { text: 'SELF_SERVICES.INCORRECT_INFORMATION_TRY_AGAIN' },
        primaryBtn: {
          text: 'COMMON.CONFIRM',
          class: 'bg-passcode-opt-self-service-500-btn',
          onClick: () => this.dialogs.close(),
        },
      });
    } else if (reason.kind === 'limit') {
      this.dialogs.showErrorInfo({ ...failure, message: 'OTP.LIMIT_ERROR', values: { time: reason.time } });
    } else this.dialogs.showFailure(failure);
  }
}
