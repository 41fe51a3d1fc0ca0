import type { PatroledRoute, PatrolRecord } from '../patrol-records';
import { patrolSummary, summaryRows } from './patrol-summary';

const patrol = {
  patrolStartDate: '05-03-2027 09:05:10',
  endDate: '05-03-2027 09:47:30',
  totalPlanTime: 10,
} as PatroledRoute;

describe('the summary of a patrol', () => {
  it.each([
    [600, 1, '0m', false],
    [659, 1, '0m', false],
    [660, 1, '1m', false],
    [661, 1, '1m', true],
    [570, 1, '-1m', false],
    [510, 1, '-2m', true],
    [0, undefined, '-10m', false],
  ])(
    'after %i s of 10 min, with %s min allowed, differs by %s',
    (totalActualTime, thresholdTime, diffTime, wrongTime) => {
      expect(patrolSummary({ ...patrol, totalActualTime, thresholdTime })).toMatchObject({
        startedTimeDay: '05-03-2027',
        startedTime: '09:05',
        patrolEndDate: '09:47',
        diffTime,
        wrongTime,
      });
    },
  );

  it('names a building wherever the route comes into it', () => {
    const records = ['A', 'A', 'B', 'A'].map((buildingCode) => ({ buildingCode }) as PatrolRecord);
    expect(summaryRows(records).map(({ building }) => building)).toEqual(['A', undefined, 'B', 'A']);
  });
});
