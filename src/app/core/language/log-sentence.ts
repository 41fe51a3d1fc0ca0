import type { TranslateService } from '@ngx-translate/core';

/**
 * Who did what, in the user's language. Chinese has no spaces between its words, but one on each side of a name in other
 * letters.
 */
export function logSentence(
  translate: TranslateService,
  key: string,
  names: Readonly<Record<string, string | null | undefined>>,
): string {
  const apart = Object.entries(names).map(([role, name]) => [
    role,
    (name ?? '').replace(/^(?!\p{Script=Han})|(?<!\p{Script=Han})$/gu, ' '),
  ]);
  const sentence: string = translate.instant(key, Object.fromEntries(apart));
  return sentence.replace(/ {2,}/g, ' ').trim();
}
