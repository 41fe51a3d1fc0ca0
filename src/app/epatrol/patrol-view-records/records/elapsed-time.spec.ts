import type { PatrolListItem } from '../patrol-history';
import { addDay, elapsedThresholdTime, elapsedTime, timeInit } from './elapsed-time';

const patrol = (fields: Partial<PatrolListItem>) => fields as PatrolListItem;
const day = 86_400;

describe('the times of a listed patrol', () => {
  it.each([
    [3725, '1h2m5s'],
    [day, '1d'],
    [59, '59s'],
    [0, '-'],
    [NaN, '-'],
    [999 * day, '999d'],
  ])('write %s s as %s', (seconds, text) => {
    expect(timeInit(seconds)).toBe(text);
  });

  it.each([
    [510, 10, '-1m30s'],
    [600, '10', '--'],
    ['4325', 10, '+1h2m5s'],
    [600 + 999 * day, 10, '+999d'],
    [601 + 999 * day, 10, '+>999d'],
    [null, 10, '-10m'],
    [undefined, 10, ''],
    [600, undefined, ''],
  ])('after %s s of %s min differ by "%s"', (totalActualTime, totalPlanTime, text) => {
    expect(elapsedThresholdTime(patrol({ totalActualTime, totalPlanTime, thresholdTime: 10 }))).toBe(text);
  });

  it('stay open for a patrol that has only begun', () => {
    expect(elapsedTime(patrol({}))).toBe('-');
    expect(addDay(patrol({ patrolStartDate: '2027-03-05T01:00:00Z', patrolEndDate: null }))).toBe(0);
  });

  it.each([
    ['2027-03-06T00:00:00Z', 0],
    ['2027-03-07T02:00:00Z', 2],
    ['2027-03-04T00:00:00Z', 0],
  ])('count the days until %s as %i', (patrolEndDate, days) => {
    expect(addDay(patrol({ patrolStartDate: '2027-03-05T01:00:00Z', patrolEndDate }))).toBe(days);
  });
});
