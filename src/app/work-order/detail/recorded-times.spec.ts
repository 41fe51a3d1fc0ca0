import { actualStartRefusal, arrivalRefusal, bothRefusal } from './recorded-times';
import type { WorkOrderDetail } from '../order/work-order-detail';

const at = (time: string) => new Date(`2027-01-04T${time}`);
const now = at('12:00:10');
const order = (times: Record<string, string>) =>
  Object.fromEntries(
    Object.entries(times).map(([name, time]) => [name, at(time).toISOString()]),
  ) as unknown as WorkOrderDetail;

// Refused with the limit in the message, or not at all
it.each([
  ['an arrival in this minute', arrivalRefusal, {}, '12:00:59', undefined],
  ['an arrival in the next minute', arrivalRefusal, {}, '12:01', { nowTime: '04-01-2027 12:00' }],
  [
    'an arrival in the minute of the start',
    arrivalRefusal,
    { actualStartTime: '10:00:00' },
    '10:00:59',
    undefined,
  ],
  [
    'an arrival after the start',
    arrivalRefusal,
    { actualStartTime: '10:00' },
    '10:01',
    { actualStartTime: '04-01-2027 10:00' },
  ],
  [
    'a start in the minute of the arrival',
    actualStartRefusal,
    { arrivalTime: '10:00:42' },
    '10:00',
    undefined,
  ],
  [
    'a start before the arrival',
    actualStartRefusal,
    { arrivalTime: '10:00:42' },
    '09:59:59',
    { arrivalTime: '04-01-2027 10:00' },
  ],
  ['a start in the future', actualStartRefusal, {}, '12:01', { nowTime: '04-01-2027 12:00' }],
  [
    'a start in the minute of the completion',
    actualStartRefusal,
    { actualCompletionTime: '11:00' },
    '11:00:30',
    undefined,
  ],
  [
    'a start after the completion',
    actualStartRefusal,
    { actualCompletionTime: '11:00' },
    '11:01',
    { actualCompletionTime: '04-01-2027 11:00' },
  ],
] as const)('judges %s', (_, refusalOf, times, picked, params) => {
  expect(refusalOf(order(times), at(picked), now)?.params).toEqual(params);
});

it('judges both times at once against now alone', () => {
  expect(bothRefusal(at('12:00:59'), now)).toBeUndefined();
  expect(bothRefusal(at('12:01'), now)?.params).toEqual({ nowTime: '04-01-2027 12:00' });
});
