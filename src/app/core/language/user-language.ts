import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { filter, firstValueFrom, map, merge, type Observable } from 'rxjs';
import { Dictionaries } from './dictionaries';
import { answerOf } from '../requests/answer-of';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { changeFontFamily, transLanKey } from './language';
import { LanguageChoice } from './language-choice';
import { UserState } from '../session/user-state';

const lastLanguage = () => getLocalItem('cLan') || 'en';

/** Chooses the language of the app's texts and the fonts that go with it. */
@Service()
export class UserLanguage {
  private readonly choice = inject(LanguageChoice);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserState);
  private readonly dictionaries = inject(Dictionaries);

  /** Takes up the language last used. Done when its texts are there, or English ones; or when neither can be had. */
  async resume(): Promise<void> {
    const language = lastLanguage();
    const isThere = await this.comes(language, this.use(language));
    if (!isThere && language !== 'en') await this.comes('en', this.translate.setFallbackLang('en'));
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

  /** At the first try: what fails is asked for again, and nobody knows when it comes. */
  private comes(language: string, texts: Observable<unknown>): Promise<boolean> {
    const failed = this.dictionaries.failed.pipe(filter((missing) => missing === language));
    return firstValueFrom(merge(texts.pipe(map(() => true)), failed.pipe(map(() => false))));
  }

  private use(language: string): Observable<unknown> {
    changeFontFamily(language);
    return this.translate.use(language);
  }
}
