import { Countdown } from './countdown';
import { maskedNumber } from './masked-number';

it('counts the seconds that pass while its ticks are held back', () => {
  vi.useFakeTimers();
  const countdown = new Countdown();
  countdown.start(59);
  expect(countdown.seconds()).toBe(59);
  vi.advanceTimersByTime(1000);
  expect(countdown.seconds()).toBe(58);
  vi.setSystemTime(Date.now() + 56_000);
  vi.advanceTimersByTime(1000);
  expect(countdown.seconds()).toBe(1);
  vi.advanceTimersByTime(1000);
  expect([countdown.seconds(), vi.getTimerCount()]).toEqual([0, 0]);
  vi.useRealTimers();
});

it.each([
  ['91230001', '912*****'],
  ['12345', '*****'],
  ['1234', '1234'],
  ['', ''],
])('shows the number %s as %s', (phoneNo, shown) => {
  expect(maskedNumber(phoneNo)).toBe(shown);
});
