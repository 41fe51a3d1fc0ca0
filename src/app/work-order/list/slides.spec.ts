import type { WorkOrder } from '../order/work-order';
import {
  emptySlides,
  firstPages,
  nextPageRequest,
  type Slides,
  waitingIds,
  withDelta,
  withNextPage,
} from './slides';

type Status = WorkOrder['ovkstatus'];

const order = (workOrderId: number, ovkstatus: Status = 'PENDING', reportTime = '2027-01-04T02:00:00.000Z') =>
  ({ workOrderId, ovkstatus, reportTime, siteCode: 'HVC', orderType: 'CM', workOrderNo: '' }) as WorkOrder;
const page = (content: WorkOrder[], totalElements = content.length) => ({
  content,
  totalElements,
  totalPages: 1,
});
const load = (...orders: WorkOrder[]) =>
  firstPages(
    emptySlides().map(({ key: status }) => ({
      status,
      workOrderPage: page(orders.filter(({ ovkstatus }) => ovkstatus === status)),
    })),
  );
const shown = (slides: Slides) =>
  Object.fromEntries(
    slides.map(({ key, count, data }) => [key, [count, ...data.map((card) => card.workOrderId)]]),
  );

describe('the slides of card mode', () => {
  it('pages through orders of one moment until all are there', () => {
    const all = Array.from({ length: 25 }, (_, index) => order(index + 1));
    let slides = firstPages([{ status: 'PENDING', workOrderPage: page(all.slice(0, 10), 25) }]);
    expect(slides[0].count).toBe('-');
    for (let rounds = 0; !slides[1].isLastPage && rounds < 5; rounds++) {
      const { body, query } = nextPageRequest(slides, 'PENDING', []);
      expect(query.lastRecordDate).toBe('2027-01-04T02:00:00.000Z');
      const rest = all.filter(({ workOrderId }) => !body.excludedIds.includes(workOrderId));
      slides = withNextPage(slides, 'PENDING', {
        workOrderPage: page(rest.slice(0, 10), 25),
        deltaChangeWorkOrderList: [],
      });
    }
    expect(shown(slides)['PENDING']).toEqual(['25', ...all.map(({ workOrderId }) => workOrderId)]);
  });

  it('begins the ids of a moment anew when the time goes on', () => {
    const later = Array.from({ length: 10 }, (_, index) => order(index + 1));
    const first = firstPages([{ status: 'PENDING', workOrderPage: page(later) }]);
    const earlier = [order(11), order(12, 'PENDING', '2027-01-03T02:00:00.000Z')];
    const next = withNextPage(first, 'PENDING', {
      workOrderPage: page(earlier),
      deltaChangeWorkOrderList: [],
    });
    expect(next[1].excludedIdsByTime).toEqual([12]);
  });

  it('leaves out only orders that have a card, or whose change still waits', () => {
    const slides = load(order(1), order(2, 'IN_PROGRESS'));
    expect(nextPageRequest(slides, 'PENDING', [2, 3]).body.excludedIds).toEqual([1, 2]);
    expect(waitingIds([2, 3], [{ workOrderId: 3 }])).toEqual([3]);
  });

  it('places every changed order in its slide alone, then takes the server’s counts', () => {
    const slides = load(order(1, 'UNASSIGNED'), order(2), order(3), order(4, 'COMPLETED')).map((slide) => ({
      ...slide,
      data: slide.data.map((card) => ({ ...card, unsync: card.workOrderId === 3 })),
    }));
    const changed = withDelta(slides, [
      { status: 'PENDING', orders: [order(1), order(4), { ...order(3), description: 'new' }], count: 9 },
    ]);
    expect(shown(changed)).toEqual({
      UNASSIGNED: ['0'],
      PENDING: ['9', 4, 1, 2, 3],
      IN_PROGRESS: ['0'],
      COMPLETED: ['0'],
    });
    expect(changed[1].data[3]).toMatchObject({ description: 'new', unsync: true });
    expect(changed[1].excludedIdsByDelta).toEqual([1, 4, 3]);
  });

  it('counts a card where it stands although the server doesn’t know it there yet', () => {
    const slides = load(order(1), order(2, 'IN_PROGRESS'));
    const groups = [
      { status: 'PENDING' as const, orders: [], count: 2 },
      { status: 'IN_PROGRESS' as const, orders: [], count: 0 },
    ];
    const counted = withDelta(slides, groups, [{ workOrderId: 2, from: 'PENDING', to: 'IN_PROGRESS' }]);
    expect(shown(counted)).toMatchObject({ PENDING: ['1', 1], IN_PROGRESS: ['1', 2] });
  });
});
