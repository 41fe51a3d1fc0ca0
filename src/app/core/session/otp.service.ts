import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { HttpOauth } from '../requests/http-oauth';
import { getLocalItem, removeLocalItem } from '../settings/local-item';
import { InterruptedSignIn } from './interrupted-sign-in';
import { SignIn } from './sign-in';
import { type TokenResponse, storeTokens } from './token-response';
import { UserState } from './user-state';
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
  private readonly signIn = inject(SignIn);
  private readonly user = inject(UserState);
  private readonly interrupted = inject(InterruptedSignIn);

  /** Sends a passcode and opens the page that asks for it. */
  async getPassCode(phoneNoRegionCode: string, phoneNo: string): Promise<void> {
    // Whoever began it may be somebody else.
    this.interrupted.end();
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
    return this.http.post(`${environment.OVK_URL}cognito/sms/authentication`, answer, { mayBeEmpty: false });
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

  /** Signs in whoever has proved that the phone is theirs. Who used the device before is nobody to them. */
  beginSession(tokens: TokenResponse, regionCode: string, phoneNo: string): Promise<void> {
    this.userService.clearLocalToken();
    this.user.setPhone(regionCode, phoneNo);
    // An answer without one would leave the last user's, which renews their session instead of this one.
    removeLocalItem('refresh_token');
    return this.completeSignIn(tokens);
  }

  /** Signs in with tokens that have just come, and opens the app; or tells why not. */
  async completeSignIn(tokens: TokenResponse): Promise<void> {
    // This attempt takes the place of the one that waits, and tells of its own failure.
    this.interrupted.end();
    this.storeAccessTokenResponse(tokens);
    if (await this.initData()) await this.signIn.enterApp();
    else if (!this.dialogs.options.isOpen && !this.router.currentNavigation()) this.dialogs.showErrorInfo({});
  }
}
