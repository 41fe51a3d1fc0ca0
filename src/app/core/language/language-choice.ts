import { inject, Service } from '@angular/core';
import { filter, type Observable, tap } from 'rxjs';
import { environment } from '../../../environments/environment';
import { Network } from '../../platform/network';
import { answerOf } from '../requests/answer-of';
import { HttpOauth } from '../requests/http-oauth';
import { getLocalItem, getLocalRecord, removeLocalItem, setLocalItem } from '../settings/local-item';
import type { UserProfile } from '../session/user-profile';
import { UserState } from '../session/user-state';

type Choice = Required<Pick<UserProfile, 'userId' | 'langPreference'>>;

/** The language that the user chose last on this device, kept with their id until the server has it. */
@Service()
export class LanguageChoice {
  private readonly http = inject(HttpOauth);
  private readonly user = inject(UserState);
  private sending: Promise<unknown> = Promise.resolve();

  constructor() {
    inject(Network)
      .changes.pipe(filter((online) => online))
      .subscribe(() => this.send());
  }

  choose(langPreference: string): Promise<unknown> {
    const { userId } = this.user.currentUser.value;
    setLocalItem('unsentLanguage', JSON.stringify({ userId, langPreference }));
    this.send();
    return this.sending;
  }

  post(langPreference: string): Observable<unknown> {
    return this.http.post(`${environment.OVK_URL}user/langPreferenceUpdate`, { langPreference });
  }

  /** To be awaited before the profile is asked for, or it may come with the language from before the choice. */
  sent(): Promise<unknown> {
    return this.sending;
  }

  /** The profile that the server has sent, with the user's newer choice. What another user left is dropped. */
  applyTo(profile: UserProfile): UserProfile {
    const choice = getLocalRecord<Choice>('unsentLanguage');
    if (choice?.userId === profile.userId) return { ...profile, ...choice };
    removeLocalItem('unsentLanguage');
    return profile;
  }

  /** Sends a choice that the server doesn't have yet, one after another: the last one made is the last one to arrive. */
  send(): void {
    this.sending = this.sending.then(() => this.sendLast());
  }

  /** If it is the signed-in user's. */
  private async sendLast(): Promise<void> {
    const kept = getLocalItem('unsentLanguage');
    const choice = getLocalRecord<Choice>('unsentLanguage');
    if (!choice || choice.userId !== this.user.currentUser.value.userId) return;
    const request = this.post(choice.langPreference).pipe(
      // Another choice may have been made meanwhile.
      tap(() => getLocalItem('unsentLanguage') === kept && removeLocalItem('unsentLanguage')),
    );
    await answerOf(request).catch(() => undefined);
  }
}
