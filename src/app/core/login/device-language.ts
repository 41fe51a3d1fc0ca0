import { type Language, transLanKey } from '../session/language';

/** The language in which a phone meets the app for the first time: its own, else simplified Chinese. */
export function deviceLanguage(deviceTag: string): { readonly tag: string; readonly language: Language } {
  const device = deviceTag.toLowerCase();
  const tag = /hk|tw/.test(device) ? 'zh-hk' : device.includes('en') ? 'en-us' : 'zh-cn';
  return { tag, language: transLanKey(tag) };
}
