import { inject, Service } from '@angular/core';
import { type Params, Router } from '@angular/router';
import { isOutage } from '../requests/api-error';
import { firstOf, Reach } from '../requests/reach';
import { LoginType } from '../settings/enumerations';
import { setLocalItem } from '../settings/local-item';
import { InterruptedSignIn } from './interrupted-sign-in';
import { PhoneSession } from './phone-session';
import { isSessionRefused } from './refused-session';
import { SessionEnd } from './session-end';
import { SessionTokens } from './session-tokens';
import { SignIn } from './sign-in';
import { UserLanguage } from '../language/user-language';
import { UserState } from './user-state';

/**
 * The way in from WeChat. The mini-program hands over the phone number of whoever has opened it, and a session counts only
 * for the number whose passcode began it: nobody signs out there before they hand on the phone.
 */
@Service()
export class WechatStart {
  private readonly router = inject(Router);
  private readonly reach = inject(Reach);
  private readonly phone = inject(PhoneSession);
  private readonly tokens = inject(SessionTokens);
  private readonly sessionEnd = inject(SessionEnd);
  private readonly signIn = inject(SignIn);
  private readonly interrupted = inject(InterruptedSignIn);
  private readonly language = inject(UserLanguage);
  private readonly user = inject(UserState);

  /** Never rejects. */
  async runWechatEnvLoginSequence(): Promise<boolean> {
    const query = new URLSearchParams(location.search);
    // The plus of "+852" reads as a blank when the mini-program didn't encode it.
    const phoneNoRegionCode = (query.get('regionCode') ?? '').replace(' ', '+');
    const phoneNo = query.get('no') ?? '';
    try {
      await this.language.changeLanguageExternal();
      setLocalItem('loginType', LoginType.Wechat);
      if (!this.user.hasPhone(phoneNoRegionCode, phoneNo)) await this.sessionEnd.makeRoom();
      else if (this.tokens.accepted()) return await this.goOn({ phoneNoRegionCode, phoneNo });
      await this.phone.getPhoneNoSession(phoneNoRegionCode, phoneNo);
      this.askForPasscode({ phoneNoRegionCode, phoneNo });
      return true;
    } catch (failure) {
      // The passcode page can ask again.
      if (isOutage(failure)) this.askForPasscode({ phoneNoRegionCode, phoneNo, error: 'noNetwork' });
      return false;
    }
  }

  private async goOn(phone: Params): Promise<boolean> {
    const known = async () => (!isSessionRefused() && this.user.restore()) || undefined;
    const found = await firstOf(this.reach.orKept(this.signIn.initNonADLoginSequence(), known));
    if (found?.value) void this.signIn.enterApp();
    // There the user can try again, without another passcode.
    else if (this.interrupted.waiting()) this.askForPasscode(phone);
    return !!found?.value;
  }

  private askForPasscode(queryParams: Params): void {
    void this.router.navigate(['/otp/auth'], { queryParams });
  }
}
