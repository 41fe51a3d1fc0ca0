import type { WorkOrderDetail } from '../../order/work-order-detail';
import { unsyncContentItem } from '../../queue/unsync-content-item';
import { changedOrder } from '../changed-order';
import {
  scheduled,
  scheduleOf,
  scheduleText,
  targetRefusal,
  type TargetSchedule,
  targetText,
  withScheduledFlipped,
  withTarget,
  withTimeFlipped,
} from './target-schedule';

const at = (time: string) => new Date(`2027-01-${time}`);
const plan = (start: string, end: string, targetIncludeTime = true): TargetSchedule => ({
  scheduled: true,
  targetIncludeTime,
  targetStartTime: at(start),
  targetCompletionTime: at(end),
});

it.each([
  ['one day', plan('04T00:00', '04T00:00', false), '04-01-2027'],
  ['two days', plan('04T00:00', '05T00:00', false), '04-01-2027 to 05-01-2027'],
  ['an hour of one day', plan('04T10:00', '04T11:30'), '04-01-2027 10:00 to 11:30'],
  ['times of two days', plan('04T10:00', '05T11:30'), '04-01-2027 10:00 to 05-01-2027 11:30'],
])('describes %s', (_, schedule, text) => expect(scheduleText(schedule, 'to')).toBe(text));

it.each([
  ['by the minute', plan('04T10:00', '04T11:00'), at('04T11:00:59'), at('04T11:01')],
  ['by the day', plan('04T00:00', '05T00:00', false), at('05T18:00'), at('06T00:00')],
])('takes a start up to the end, %s', (_, schedule, last, tooLate) => {
  expect(targetRefusal(schedule, 'targetStartTime', last)).toBeUndefined();
  expect(targetRefusal(schedule, 'targetStartTime', tooLate)).toEqual({
    key: 'WORK_ORDER.TARGET_START_TIME_EARLIER_ERROR_MESSAGE',
    params: { targetCompletionTime: targetText(schedule, 'targetCompletionTime') },
  });
  expect(targetRefusal(schedule, 'targetCompletionTime', at('03T23:59'))).toEqual({
    key: 'WORK_ORDER.TARGET_COMPLETION_TIME_LATER_ERROR_MESSAGE',
    params: { targetStartTime: targetText(schedule, 'targetStartTime') },
  });
});

it('starts afresh when the schedule or its times are switched', () => {
  const emptied = { targetStartTime: null, targetCompletionTime: null };
  const schedule = plan('04T10:00', '04T11:00');
  expect(withTimeFlipped(schedule)).toEqual({ scheduled: true, targetIncludeTime: false, ...emptied });
  expect(withScheduledFlipped(schedule)).toEqual({ scheduled: false, targetIncludeTime: false, ...emptied });
});

it('sends midnight for a day, and nothing but the switch for no schedule', () => {
  const order = { workOrderId: 7, createdBy: 'PMS', targetStartTime: 'before' } as unknown as WorkOrderDetail;
  const me = { aamId: 'AAM1001', displayName: '' };
  const days = withTarget(plan('04T00:00', '05T00:00', false), 'targetStartTime', at('04T15:30'));
  const change = scheduled(days, 'to')(order, me);
  expect(change.params).toMatchObject({ scheduled: true, targetStartTime: at('04T00:00').toISOString() });
  expect(scheduleOf(changedOrder(order, unsyncContentItem(order, change, me)))).toEqual(days);

  const none = scheduled(withScheduledFlipped(days), 'to')(order, me);
  expect(none).toMatchObject({
    desc: '',
    params: { scheduled: false, targetIncludeTime: false, createdBy: 'PMS', triggeredBy: 'AAM1001' },
  });
  expect(none.params).not.toHaveProperty('targetStartTime');
  const cancelled = changedOrder(order, unsyncContentItem(order, none, me));
  expect(cancelled).toMatchObject({ targetStartTime: null, targetStartTimeDisplay: '' });
});
