import { changeTimeFormat } from './patrol-item-texts';

it.each([
  ['04-01-2027 08:33:20', '08:33:20'],
  ['', '-'],
  [undefined, '-'],
])('the time of "%s" is "%s"', (text, time) => expect(changeTimeFormat(text)).toBe(time));
