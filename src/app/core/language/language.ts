/** All that tells one language of the app from another. */
interface LanguageTraits {
  /** Its own name for itself. */
  readonly label: string;
  /** The same where there is room for two letters. */
  readonly short: string;
  /** What the page says it is written in: phones choose the shapes of Chinese characters and the voice by it. */
  readonly tag: string;
  readonly fonts: string;
  /** Phones whose own language fits this meet the app in it. Where several fit, the last one counts. */
  readonly phones?: RegExp;
  /** The tag by which the server knows it, and the one in its table of trades. */
  readonly serverTag: string;
  readonly tradeTag: string;
  /** How the fields begin that hold a document's texts in it, and those that stand in for an empty one. */
  readonly documentTexts: readonly ('eng' | 'zh')[];
  /** The field with a notification's text in it, and those that stand in for an empty one. */
  readonly notificationTexts: readonly ('descEn' | 'descTc' | 'descSc')[];
  /** The field with a site's or a building's name in it. */
  readonly placeName: 'name' | 'hkName' | 'cnName';
}

/**
 * The languages of the app. A new one joins here, with a dictionary in `assets/i18n` and a logo in `assets/icon/logo`;
 * what else it needs, the compiler and `check-texts.js` ask for.
 */
const table = {
  en: {
    label: 'English',
    short: 'EN',
    tag: 'en',
    fonts: "'Open Sans', 'Roboto', sans-serif",
    phones: /en/,
    serverTag: 'en-us',
    tradeTag: 'EN-US',
    documentTexts: ['eng', 'zh'],
    notificationTexts: ['descEn', 'descTc', 'descSc'],
    placeName: 'name',
  },
  tc: {
    label: '繁體中文',
    short: '繁',
    tag: 'zh-HK',
    fonts: "'Noto Sans HK', 'Noto Sans SC', sans-serif",
    phones: /hk|tw/,
    serverTag: 'zh-hk',
    tradeTag: 'ZH-TW',
    documentTexts: ['zh', 'eng'],
    notificationTexts: ['descTc', 'descEn'],
    placeName: 'hkName',
  },
  sc: {
    label: '简体中文',
    short: '简',
    tag: 'zh-CN',
    fonts: "'Noto Sans SC', 'Noto Sans HK', sans-serif",
    serverTag: 'zh-cn',
    tradeTag: 'ZH-CN',
    documentTexts: ['zh', 'eng'],
    notificationTexts: ['descSc', 'descEn'],
    placeName: 'cnName',
  },
} satisfies Record<string, LanguageTraits>;

export type Language = keyof typeof table;
export const LANGUAGES: Readonly<Record<Language, LanguageTraits>> = table;

/** In the order in which users are offered them. */
export const languages = Object.entries(LANGUAGES).map(([key, traits]) => ({
  key: key as Language,
  ...traits,
}));

export const isLanguage = (language: string | null | undefined): language is Language =>
  Object.hasOwn(LANGUAGES, language ?? '');

/** Undefined for a language that the app doesn't speak. */
export const traitsOf = (language: string | null | undefined): LanguageTraits | undefined =>
  isLanguage(language) ? LANGUAGES[language] : undefined;

/** The app's language for a server language tag; English for every tag without one. */
export function transLanKey(tag?: string | null): Language {
  const known = tag?.toUpperCase() ?? '';
  return (
    languages.find(({ serverTag, tradeTag }) => [serverTag.toUpperCase(), tradeTag].includes(known))?.key ??
    'en'
  );
}

/** Gives the whole page the fonts of a language. */
export function changeFontFamily(language: string, page = document.documentElement): void {
  page.classList.remove(...languages.map(({ key }) => `${key}-typography`));
  const traits = traitsOf(language);
  if (!traits) return;
  for (const variable of ['--ion-font-family', '--tqui-font-family']) {
    page.style.setProperty(variable, traits.fonts, 'important');
  }
  page.classList.add(`${language}-typography`);
  page.lang = traits.tag;
}
