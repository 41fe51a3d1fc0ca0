import { relativeAge } from './relative-age';

it.each([
  ['20-12-2024 10:00', '2024-12-20T10:00:30', 'S 30'],
  ['20-12-2024 10:00:15', '2024-12-20T10:01:15', 'M 1'],
  ['20-12-2024 10:00', '2024-12-21T09:59', 'H 23'],
  ['20-12-2024 10:00', '2024-12-21T10:00', 'D 1'],
  // 29 February lies in between
  ['20-12-2023 10:00', '2024-12-19T10:00', 'D 365'],
  ['20-12-2023 10:00', '2024-12-20T10:00', 'Y 1'],
  ['20-12-2024 10:05', '2024-12-20T10:00', 'M 5'],
])('%s is seen at %s as %s', (time, now, age) => {
  const { key, time: figure } = relativeAge(time, new Date(now));
  expect(`${key.split('.').at(-1)} ${figure}`).toBe(age);
});
