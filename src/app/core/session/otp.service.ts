import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { HttpOauth } from '../requests/http-oauth';
import { getLocalItem } from '../settings/local-item';
import { type TokenResponse, storeTokens } from './token-response';
import { UserService } from './user.service';

export type PasscodeAnswer =
  | { readonly status: 'SUCCESS'; readonly data: TokenResponse }
  /** The passcode was wrong; the next try needs the new session. */
  | { readonly status: 'FAIL'; readonly data: { readonly session: string } };

/** Sign-in by phone number: a passcode goes out as a text message and comes back from the user. */
@Service()
export class OtpService {
  private readonly http = inject(HttpOauth);
  private readonly router = inject(Router);
  private readonly userService = inject(UserService);
  private readonly dialogs = inject(CustomDialogService);

  /** Sends a passcode and opens the page that asks for it. */
  async getPassCode(phoneNoRegionCode: string, phoneNo: string): Promise<void> {
    await this.userService.getPhoneNoSession(phoneNoRegionCode, phoneNo);
    await this.router.navigate(['/otp/auth'], { queryParams: { phoneNoRegionCode, phoneNo } });
  }

  checkSMSAuthentication(
    otp: string,
    phoneNoRegionCode: string,
    phoneNo: string,
  ): Observable<PasscodeAnswer> {
    const session = getLocalItem('phone_session');
    const answer = { otp, phoneNoRegionCode, phoneNo, session };
    return this.http.post(`${environment.OVK_URL}cognito/sms/authentication`, answer);
  }

  /** Rejects after the user has been told what is wrong. */
  resendPassCode(phoneNoRegionCode: string, phoneNo: string): Promise<void> {
    return this.userService.getPhoneNoSession(phoneNoRegionCode, phoneNo);
  }

  storeAccessTokenResponse(answer: TokenResponse): void {
    storeTokens(answer);
  }

  initData(): Promise<boolean> {
    return this.userService.initNonADLoginSequence();
  }

  /** Signs in with tokens that have just come. When a step fails, the user has been told, and the answer is false. */
  async completeSignIn(tokens: TokenResponse): Promise<boolean> {
    this.storeAccessTokenResponse(tokens);
    const done = await this.initData();
    const told = this.dialogs.options.isOpen || this.router.currentNavigation() !== null;
    if (!done && !told) this.dialogs.showErrorInfo({});
    return done;
  }
}
