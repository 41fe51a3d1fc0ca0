/** The languages of the app's texts. */
export type Language = 'en' | 'tc' | 'sc';

const languages: Readonly<Record<string, Language>> = { 'zh-cn': 'sc', 'zh-hk': 'tc', 'zh-tw': 'tc' };

/** The app's language for a server language tag; English for every tag without one. */
export function transLanKey(tag?: string | null): Language {
  return languages[tag?.toLowerCase() ?? ''] ?? 'en';
}

const fonts: Readonly<Record<Language, string>> = {
  en: "'Open Sans', 'Roboto', sans-serif",
  tc: "'Noto Sans HK', 'Noto Sans SC', sans-serif",
  sc: "'Noto Sans SC', 'Noto Sans HK', sans-serif",
};

/** Gives the whole page the fonts of a language. */
export function changeFontFamily(language: string, { classList, style } = document.documentElement): void {
  classList.remove(...Object.keys(fonts).map((each) => `${each}-typography`));
  if (!Object.hasOwn(fonts, language)) return;
  for (const variable of ['--ion-font-family', '--tqui-font-family']) {
    style.setProperty(variable, fonts[language as Language], 'important');
  }
  classList.add(`${language}-typography`);
}
