import type { OngoingWorkOrderCounts } from '../../work-order/order/work-order-overview';
import { assignedOf, statusSlices } from './ongoing-orders';

const counts = (staffCount: number, list: Record<string, number>): OngoingWorkOrderCounts => ({
  staffCount,
  defectRelatedWorkOrderCount: 0,
  onGoingWorkOrderCounts: Object.entries(list).map(([status, count]) => ({ status, count })) as never,
});

it.each([
  [
    counts(4, { UNASSIGNED: 2, PENDING: 3, IN_PROGRESS: 5 }),
    { total: 10, share: '80.00%', perPerson: '2.00' },
  ],
  [counts(4, { UNASSIGNED: 2 }), { total: 2, share: '-', perPerson: '-' }],
  [counts(0, { PENDING: 3 }), { total: 3, share: '100.00%', perPerson: '-' }],
  [undefined, { total: 0, share: '-', perPerson: '-' }],
])('tells how much is assigned', (answer, assigned) => expect(assignedOf(answer)).toEqual(assigned));

it('gives a person no slice of unassigned orders, and greys what the answer leaves out', () => {
  const answer = counts(1, { UNASSIGNED: 2, PENDING: 3 });
  expect(statusSlices(answer, true).map(({ value, color }) => [value, color])).toEqual([
    [3, '#996122'],
    [0, '#EDEDED'],
  ]);
  expect(statusSlices(answer, false)).toHaveLength(3);
});
