import { inject, Service } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { filter, takeUntil, tap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { answerOf } from '../requests/answer-of';
import { type ApiError, emptyAnswer, isOutage, settledElsewhere } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { ServerCode } from '../requests/server-code';
import { setLocalItem } from '../settings/local-item';
import { SessionDialogs } from './session-dialogs';

/** Asks the server to send a passcode to a phone. */
@Service()
export class PhoneSession {
  private readonly http = inject(HttpOauth);
  private readonly router = inject(Router);
  private readonly dialogs = inject(SessionDialogs);

  /**
   * Keeps the session in which the passcode can be answered. Rejects after it has told the user what is wrong; or that
   * is no longer of interest, because they have gone to another page.
   */
  async getPhoneNoSession(phoneNoRegionCode: string, phoneNo: string): Promise<void> {
    let left = false;
    const leaving = this.router.events.pipe(
      filter((event) => event instanceof NavigationEnd),
      tap(() => (left = true)),
    );
    try {
      const request = this.http.post<{ data?: { session: string } }>(
        `${environment.OVK_URL}cognito/login`,
        { phoneNoRegionCode, phoneNo },
        { mayBeEmpty: false },
      );
      const answer = await answerOf(request.pipe(takeUntil(leaving)));
      // The wrapper has opened a page that says what is wrong, and another one would hide it.
      left ||= !answer;
      if (!answer) throw settledElsewhere;
      if (!answer.data) throw emptyAnswer;
      setLocalItem('phone_session', answer.data.session);
    } catch (failure) {
      if (!left) this.tell(failure as ApiError);
      throw failure;
    }
  }

  private tell(failure: ApiError): void {
    console.error(failure);
    if (isOutage(failure)) {
      this.dialogs.showFailure(failure);
    } else if (failure.code === ServerCode.TooManyPasscodes) {
      // The message holds the minutes to wait.
      const time = failure.message.replace(/\D/g, '');
      this.dialogs.showFailure({ ...failure, message: 'OTP.LIMIT_ERROR', values: { time } });
    } else {
      void this.router.navigate(['/otp/auth'], { queryParams: { error: 'notExistPhone' } });
    }
  }
}
