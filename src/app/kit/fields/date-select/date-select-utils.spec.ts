/*
 * Checks that monthly options run from the start and stop before the end.
 */
import { TquiDateSelectUtils } from './date-select-utils';

/**
 * The time part makes these strings local; a bare date would be read as UTC.
 */
const months = (end: string) =>
  TquiDateSelectUtils.generateDateOptions(new Date('2024-02-02T00:00'), new Date(end), 1, 'month');

describe('generateDateOptions', () => {
  it('lists the dates before the end', () => {
    expect(months('2024-03-15T00:00')).toEqual([
      { type: 'date', value: new Date('2024-02-02T00:00') },
      { type: 'date', value: new Date('2024-03-02T00:00') },
    ]);
    // An end right on the second date leaves it out.
    expect(months('2024-03-02T00:00')).toHaveLength(1);
    expect(months('2024-02-02T00:00')).toEqual([]);
  });
});
