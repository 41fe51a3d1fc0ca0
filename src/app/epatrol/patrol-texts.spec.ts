import { plannedTime, setTimeFormat, sortNumString } from './patrol-texts';

it('sortNumString puts numbers first', () => {
  const floors = ['10', '2', 'G', 'B1', '1'].map((key) => ({ key }));
  expect(sortNumString(floors, 'key').map(({ key }) => key)).toEqual(['1', '2', '10', 'B1', 'G']);
});

it.each([
  [59, '59s'],
  [60, '1m0s'],
  [3725, '62m5s'],
])('%i seconds are %s', (seconds, text) => expect(setTimeFormat(seconds)).toBe(text));

it.each([
  ['12-05_03_2024-08:30', '05-03-2024 08:30'],
  ['12-05_03_2024-09:14:07', '05-03-2024 09:14:07'],
  ['', ''],
])('the patrol %s was planned for "%s"', (id, text) => expect(plannedTime(id)).toBe(text));
