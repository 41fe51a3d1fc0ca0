import { reportedAt, reportTimeRefusal } from './report-time';

it('takes the time of a report to the minute, and none that is still to come', () => {
  const now = new Date('2027-01-04T09:30:20');
  expect(reportedAt(now)).toEqual({
    reportTime: '04-01-2027 09:30',
    reportTimeForm: new Date('2027-01-04T09:30').toISOString(),
  });
  expect(reportTimeRefusal(new Date('2027-01-04T09:30:59'), now)).toBeUndefined();
  expect(reportTimeRefusal(new Date('2027-01-04T09:31'), now)?.params).toEqual({ now: '04-01-2027 09:30' });
});
