import { initialsOf } from './avatar.component';

it.each([
  ['Chan Ka Ming', 'CKM'],
  ['Chan  Ka Ming', 'CK'],
  ['winnie Lau Mei Ling', 'wLM'],
  ['陳 Ka', 'K'],
  ['张伟', ''],
])('%s is shown as "%s"', (name, initials) => {
  expect(initialsOf(name)).toBe(initials);
});
