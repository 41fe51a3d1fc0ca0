import { HttpClient } from '@angular/common/http';
import { inject, Service } from '@angular/core';
import type { TranslateLoader, TranslationObject } from '@ngx-translate/core';
import { filter, merge, type Observable, retry, Subject, take, tap, timer } from 'rxjs';
import { Network } from '../../platform/network';
import { I18nHttpLoader } from './i18n-http-loader';
import { emptyAnswer, isEmpty } from '../requests/api-error';

const longestPause = 30_000;

/** Brings the dictionaries. One that can't be had is asked for again until it comes: without it pages show keys. */
@Service()
export class Dictionaries implements TranslateLoader {
  private readonly files = new I18nHttpLoader(inject(HttpClient));
  private readonly network = inject(Network);
  private readonly asked = new Subject<void>();

  /** The language, each time. */
  readonly failed = new Subject<string>();

  getTranslation(language: string): Observable<TranslationObject> {
    return this.files.getTranslation(language).pipe(
      tap((texts) => {
        if (isEmpty(texts)) throw emptyAnswer;
      }),
      retry({
        delay: (failure, tries) => {
          console.error(failure);
          this.failed.next(language);
          const pause = timer(Math.min(500 * 2 ** tries, longestPause));
          return merge(pause, this.asked, this.network.changes.pipe(filter(Boolean))).pipe(take(1));
        },
      }),
    );
  }

  /** Nobody need wait for the next try. */
  askAgain(): void {
    this.asked.next();
  }
}
