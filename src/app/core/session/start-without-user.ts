import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { isOutage } from '../requests/api-error';
import { LoginType } from '../settings/enumerations';
import { setLocalItem } from '../settings/local-item';
import { CodeTables } from './code-tables';
import { PhoneSession } from './phone-session';
import { UserLanguage } from './user-language';

/** The starts that ask for no token: pages for everybody, and the way in from WeChat. Neither rejects. */
@Service()
export class StartWithoutUser {
  private readonly router = inject(Router);
  private readonly phone = inject(PhoneSession);
  private readonly tables = inject(CodeTables);
  private readonly language = inject(UserLanguage);

  async runExternalLoginSequence(): Promise<boolean> {
    try {
      await this.language.changeLanguageExternal();
      await this.tables.setCodeDescriptions();
      return true;
    } catch (failure) {
      console.error(failure);
      return false;
    }
  }

  /** The mini-program hands over the user's phone number; the user proves it with a passcode. */
  async runWechatEnvLoginSequence(): Promise<boolean> {
    const query = new URLSearchParams(location.search);
    // The plus of "+852" reads as a blank when the mini-program didn't encode it.
    const phoneNoRegionCode = (query.get('regionCode') ?? '').replace(' ', '+');
    const phoneNo = query.get('no') ?? '';
    try {
      await this.language.changeLanguageExternal();
      setLocalItem('loginType', LoginType.Wechat);
      await this.phone.getPhoneNoSession(phoneNoRegionCode, phoneNo);
      void this.router.navigate(['/otp/auth'], { queryParams: { phoneNoRegionCode, phoneNo } });
      return true;
    } catch (failure) {
      // The passcode page can ask again.
      const queryParams = { phoneNoRegionCode, phoneNo, error: 'noNetwork' };
      if (isOutage(failure)) void this.router.navigate(['/otp/auth'], { queryParams });
      return false;
    }
  }
}
