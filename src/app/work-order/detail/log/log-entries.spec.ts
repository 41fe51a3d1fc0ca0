import type { WorkOrderLogItem } from '../../order/work-order';
import { logEntries } from './log-entries';

it('tells who did what, newest first, to the reader as “you”', () => {
  const item = (fields: Partial<WorkOrderLogItem>) =>
    ({ actionType: 'ASSIGNED', logDateTime: '2027-01-04T10:00', ...fields }) as WorkOrderLogItem;
  const log = [
    item({ actionType: 'REPORTED_BY', createdBy: 'PMS', createdByName: '' }),
    item({ createdBy: 'A2', createdByName: 'Winnie Lau', userId: 'A1', userDisplayName: 'Chan Ka Ming' }),
    item({
      actionType: 'PASSED',
      createdBy: 'A1',
      userId: 'A3',
      userDisplayName: '黃志強',
      message: 'Needs a lift',
    }),
  ];
  expect(logEntries(log, 'A1', 'you')).toMatchObject([
    { text: 'SCHEDULE.PASSED', user: 'you', assignee: '黃志強', message: 'Needs a lift' },
    { text: 'SCHEDULE.ASSIGNED', user: 'Winnie Lau', assignee: 'you', timestamp: '04-01-2027 10:00' },
    { text: 'SCHEDULE.REPORTED_BY', user: 'PMS User' },
  ]);
});
