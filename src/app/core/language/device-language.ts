import { type Language, LANGUAGES, languages } from './language';

/** The language in which a phone meets the app for the first time: its own, else simplified Chinese. */
export function deviceLanguage(deviceTag: string): { readonly tag: string; readonly language: Language } {
  const device = deviceTag.toLowerCase();
  const language = languages.findLast(({ phones }) => phones?.test(device))?.key ?? 'sc';
  return { tag: LANGUAGES[language].serverTag, language };
}
