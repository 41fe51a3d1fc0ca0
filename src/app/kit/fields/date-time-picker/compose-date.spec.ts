/*
 * Checks what a new day or hour leaves of a date-time, and how typed hours are read.
 */
import { atHour, onDay } from './compose-date';
import { typedTime } from './time-text';

describe('composing a date-time', () => {
  it('keeps the time when the day changes, and the rest when the hour does', () => {
    const value = new Date(2027, 0, 1, 14, 35, 20, 5);
    // Hours and minutes carry over; the 20 seconds and 5 milliseconds are zeroed.
    expect(onDay(new Date(2027, 1, 3), value)).toEqual(new Date(2027, 1, 3, 14, 35));
    expect(onDay(new Date(2027, 1, 3), null)).toEqual(new Date(2027, 1, 3));
    // Changing the hour keeps even the seconds and milliseconds.
    expect(atHour(9, value)).toEqual(new Date(2027, 0, 1, 9, 35, 20, 5));
  });

  it.each([
    ['23', 23],
    ['25', 5],
    ['-4', 0],
    ['', 0],
    ['007', 7],
  ])('reads "%s" as the hour %i', (text, hour) => expect(typedTime(text, 23)).toBe(hour));
});
