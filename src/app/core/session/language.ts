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

/** What the page says it is written in: phones choose the shapes of Chinese characters and the voice by it. */
const tags: Readonly<Record<Language, string>> = { en: 'en', tc: 'zh-HK', sc: 'zh-CN' };

/** Gives the whole page the fonts of a language. */
export function changeFontFamily(language: string, page = document.documentElement): void {
  page.classList.remove(...Object.keys(fonts).map((each) => `${each}-typography`));
  if (!Object.hasOwn(fonts, language)) return;
  for (const variable of ['--ion-font-family', '--tqui-font-family']) {
    page.style.setProperty(variable, fonts[language as Language], 'important');
  }
  page.classList.add(`${language}-typography`);
  page.lang = tags[language as Language];
}
