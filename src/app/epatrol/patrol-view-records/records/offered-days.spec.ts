import { offeredDays } from './offered-days';

describe('the days offered for a range', () => {
  const today = new Date(2026, 11, 20);
  const day = (month: number, date: number, year = 2026) => new Date(year, month - 1, date);

  it.each([
    ['before the first tap', null, null, today],
    ['after a recent one', { start: day(11, 15), end: null }, day(8, 15), today],
    ['after an early one', { start: day(11, 30, 2025), end: null }, day(8, 30, 2025), day(2, 28)],
    ['after the second', { start: day(11, 1), end: day(11, 15) }, null, today],
  ])('%s', (_, range, minDate, maxDate) => {
    expect(offeredDays(range, today)).toEqual({ minDate, maxDate });
  });
});
