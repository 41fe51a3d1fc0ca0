import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { answerOf } from '../requests/answer-of';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { changeFontFamily, transLanKey } from './language';
import { LanguageChoice } from './language-choice';
import { UserState } from './user-state';

const lastLanguage = () => getLocalItem('cLan') || 'en';

/** Chooses the language of the app's texts and the fonts that go with it. */
@Service()
export class UserLanguage {
  private readonly choice = inject(LanguageChoice);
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
    else await answerOf(this.choice.post(language));
  }

  /** Where nobody is signed in, the address may name the language. */
  async changeLanguageExternal(): Promise<void> {
    const tag = new URLSearchParams(location.search).get('lang');
    const language = tag ? transLanKey(tag) : lastLanguage();
    setLocalItem('cLan', language);
    this.use(language);
  }

  private use(language: string): Observable<unknown> {
    changeFontFamily(language);
    return this.translate.use(language);
  }
}
