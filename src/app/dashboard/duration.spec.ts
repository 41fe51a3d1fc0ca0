import { durationText, minFormatDay } from './duration';

it('writes times in whole minutes', () => {
  expect([0, 59, 60, 135.4].map(durationText)).toEqual(['0h 0m', '0h 59m', '1h 0m', '2h 15m']);
  expect([undefined, 0, 59, 1439.7, 1500, 2880].map(minFormatDay)).toEqual([
    '-',
    '-',
    '0h 59m',
    '1d 0h 0m',
    '1d 1h 0m',
    '2d 0h 0m',
  ]);
});
