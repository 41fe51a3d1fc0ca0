import { patrolSummary, type StopRow, type SummarizedPatrol, withBuildings } from './patrol-summary';

const patrol: SummarizedPatrol = {
  patrolRouteName: 'Podium',
  patrolStartDate: '05-03-2027 09:05:10',
  endDate: '05-03-2027 09:47:30',
  totalPlanTime: 10,
};

describe('the summary of a patrol', () => {
  it.each([
    [600, 1, '0m', false],
    [659, 1, '0m', false],
    [660, 1, '1m', false],
    [661, 1, '1m', true],
    [570, 1, '-1m', false],
    [510, 1, '-2m', true],
    [0, undefined, '-10m', false],
    [null, 1, '', false],
  ])(
    'after %s s of 10 min, with %s min allowed, differs by "%s"',
    (totalActualTime, thresholdTime, diffTime, wrongTime) => {
      expect(patrolSummary({ ...patrol, totalActualTime, thresholdTime })).toMatchObject({
        startedTimeDay: '05-03-2027',
        startedTime: '09:05',
        patrolEndDate: '09:47',
        durationTime: 0,
        diffTime,
        wrongTime,
      });
    },
  );

  it.each([
    ['30-12-2026 23:40', '01-01-2027 00:10', '00:10', 2],
    ['05-03-2027 23:59:50', '06-03-2027 00:00:10', '00:00', 1],
    ['05-03-2027 09:05', null, '--:--', 0],
  ])('from %s to %s ends at %s, %i days later', (patrolStartDate, endDate, patrolEndDate, durationTime) => {
    expect(patrolSummary({ ...patrol, patrolStartDate, endDate })).toMatchObject({
      patrolEndDate,
      durationTime,
    });
  });

  it('names a building wherever the route comes into it', () => {
    const rows = ['A', 'A', 'B', 'A'].map((buildingCode): StopRow => ({ location: 'Lobby', buildingCode }));
    expect(withBuildings(rows).map(({ building }) => building)).toEqual(['A', undefined, 'B', 'A']);
  });
});
