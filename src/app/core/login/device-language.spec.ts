import { deviceLanguage } from '../language/device-language';

it.each([
  ['zh-TW', 'zh-hk', 'tc'],
  ['zh-Hant-HK', 'zh-hk', 'tc'],
  ['en-GB', 'en-us', 'en'],
  ['zh-CN', 'zh-cn', 'sc'],
  ['fr-FR', 'zh-cn', 'sc'],
])('a phone set to %s reads the terms in %s and the app in "%s"', (device, tag, language) => {
  expect(deviceLanguage(device)).toEqual({ tag, language });
});
