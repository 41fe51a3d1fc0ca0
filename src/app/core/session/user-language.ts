import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { environment } from '../../../environments/environment';
import { answerOf } from '../requests/answer-of';
import { HttpOauth } from '../requests/http-oauth';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { changeFontFamily, transLanKey } from './language';
import { UserState } from './user-state';

const lastLanguage = () => getLocalItem('cLan') || 'en';

/** Chooses the language of the app's texts and the fonts that go with it. */
@Service()
export class UserLanguage {
  private readonly http = inject(HttpOauth);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserState);

  /** Takes up the language last used. Done when its texts are there; without them the app opens all the same. */
  async resume(): Promise<void> {
    await answerOf(this.use(lastLanguage())).catch(() => undefined);
  }

  async changeLanguage(): Promise<void> {
    const { langPreference } = this.user.currentUser.value;
    const language = langPreference || lastLanguage();
    this.use(language);
    if (langPreference) setLocalItem('cLan', langPreference);
    else await this.updateUserLangPreference({ langPreference: language });
  }

  /** Where nobody is signed in, the address may name the language. */
  async changeLanguageExternal(): Promise<void> {
    const tag = new URLSearchParams(location.search).get('lang');
    const language = tag ? transLanKey(tag) : lastLanguage();
    setLocalItem('cLan', language);
    this.use(language);
  }

  updateUserLangPreference(choice: { langPreference: string }): Promise<unknown> {
    return answerOf(this.http.post(`${environment.OVK_URL}user/langPreferenceUpdate`, choice));
  }

  private use(language: string): Observable<unknown> {
    changeFontFamily(language);
    return this.translate.use(language);
  }
}
