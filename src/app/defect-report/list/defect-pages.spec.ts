import { nextPageQuery } from './defect-pages';

const cards = (...times: string[]) => times.map((reportTime, id) => ({ id, reportTime }));
const first = '2027-01-04T10:00:00.000Z';
const second = '2027-01-04T09:00:00.000Z';

it.each([
  ['the beginning without cards', [], {}],
  ['the time of the last card', [first, second], { lastRecordDate: second, excludedIds: [1] }],
  [
    'that time without the cards known',
    [first, second, second],
    { lastRecordDate: second, excludedIds: [1, 2] },
  ],
  ['UTC', ['2027-01-04T17:00:00+08:00'], { lastRecordDate: second, excludedIds: [0] }],
])('goes on from %s', (_where, times, query) => {
  expect(nextPageQuery(cards(...times))).toEqual(query);
});
