import type { PatrolSummary, StatusCount } from '../patrol-history';
import { maximumRemainder, startedShare } from './day-figures';

const counts = (...numbers: number[]) =>
  numbers.map((count, index): StatusCount => ({ status: (['IP', 'C', 'CE', 'A'] as const)[index], count }));

describe('the figures of a day', () => {
  it.each([
    [
      [1, 1, 1, 0],
      [33, 33, 34, 0],
    ],
    [
      [1, 2, 3, 0],
      [17, 33, 50, 0],
    ],
    [
      [1, 1, 1, 1],
      [25, 25, 25, 25],
    ],
    [
      [2, 1, 0, 0],
      [67, 33, 0, 0],
    ],
    [[0, 0, 0, 0], []],
  ])('share %j out as %j', (numbers, percentages) => {
    expect([...maximumRemainder(counts(...numbers)).values()]).toEqual(percentages);
  });

  it.each([
    [6, 5, '100'],
    [5, 5, '100.0'],
    [2, 3, '66.7'],
    [0, 4, '0.0'],
    [1, 0, '0'],
  ])('tell %i of %i patrols as %s%%', (actualStartedPatrolTotalCount, scheduledPatrolTotalCount, text) => {
    const summary = { actualStartedPatrolTotalCount, scheduledPatrolTotalCount } as PatrolSummary;
    expect(startedShare(summary)).toBe(text);
  });
});
