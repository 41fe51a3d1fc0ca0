import type { LocalChange } from '../local-changes/change-overlay';
import type { WorkOrderCard } from '../order/work-order';
import { changesOf, withMarks, withRefreshedTab, withScheduleChanges } from './schedule-changes';
import { type ScheduleTab, type ScheduleTabs, withNextPage, withShownTarget } from './schedule-day';

const day = new Date(2027, 0, 4);
const at = (date: number, hours = 0) => new Date(2027, 0, date, hours).toISOString();
const card = (workOrderId: number, start = at(4), end = at(4)) =>
  ({ workOrderId, ovkstatus: 'PENDING', targetStartTime: start, targetCompletionTime: end }) as WorkOrderCard;
const planned = (start: string, end: string): LocalChange => ({
  scheduled: true,
  targetStartTime: start,
  targetCompletionTime: end,
});
const shown = (tabs: readonly ScheduleTab[]) =>
  tabs.map(({ count, data }) => [count, ...data.map((each) => each.workOrderId)]);

describe('a day of the schedule', () => {
  it.each([
    ['times on the day', true, at(4, 9), at(4, 11), '09:00', '11:00'],
    ['times of several days', true, at(3, 9), at(4, 11), '03-01 09:00', '11:00'],
    ['the day alone', false, at(4), at(4), '04-01', null],
    ['several days', false, at(3), at(5), '03-01', '05-01'],
    ['no end', true, at(4, 9), null, '09:00', '23:59'],
    ['no start', false, null, at(5), '05-01', '05-01'],
  ])('shows %s', (_, targetIncludeTime, targetStartTime, targetCompletionTime, start, end) => {
    const order = { ...card(1), targetIncludeTime, targetStartTime, targetCompletionTime };
    expect(withShownTarget(order, day)).toMatchObject({ targetShowStartTime: start, targetShowEndTime: end });
  });

  it.each<[why: string, id: number, change: LocalChange, today: number[], ongoing: number[]]>([
    ['to another hour', 2, planned(at(4, 9), at(4, 10)), [2, 1, 2], [1, 3]],
    ['to begin earlier', 2, planned(at(3), at(4)), [1, 1], [2, 2, 3]],
    ['to another day', 2, planned(at(5), at(6)), [1, 1], [1, 3]],
    ['to begin on the day', 3, planned(at(4), at(6)), [3, 3, 1, 2], [0]],
    ['to an end before the day', 3, planned(at(2), at(3)), [2, 1, 2], [0]],
    ['off the schedule', 3, { scheduled: false }, [2, 1, 2], [0]],
    ['not at all', 3, { status: 'IN_PROGRESS' }, [2, 1, 2], [1, 3]],
  ])('takes an order that was moved %s where it belongs', (_, id, change, today, ongoing) => {
    const tabs: ScheduleTabs = [
      { data: [card(1), card(2)], count: 2 },
      { data: [card(3, at(3), at(4))], count: 1 },
    ];
    expect(shown(withScheduleChanges(tabs, [[id, change]], day))).toEqual([today, ongoing]);
  });

  it('keeps moved orders where they were when a tab is loaded afresh', () => {
    const changes = changesOf('schedule:list:user:1', {
      4: { ...planned(at(4), at(4)), scheduleKey: 'schedule:list:user:1' },
      2: { ...planned(at(6), at(6)), scheduleKey: 'schedule:list:user:1' },
      3: { desc: 'remark', scheduleKey: 'schedule:list:user:1' },
      1: { ...planned(at(6), at(6)), scheduleKey: 'schedule:list:user:2' },
    });
    const before = { data: [card(4), card(1), card(3)], count: 12 };
    const fresh = { data: [card(1), card(2)], count: 12 };
    const tab = withRefreshedTab(fresh, before, changes, { day, index: 0 });
    expect(tab.count).toBe(12);
    expect(tab.data.map(({ workOrderId }) => workOrderId)).toEqual([4, 1]);
  });

  it('adds a page without the orders that are shown, and to a count that was corrected here', () => {
    const tab = { data: [card(1), card(2)], count: 11 };
    const page = { content: [card(2), card(3)], totalElements: 13, totalPages: 2 };
    expect(shown([withNextPage(tab, page, { day, before: 12 })])).toEqual([[12, 1, 2, 3]]);
  });

  it('marks the orders whose changes wait, and only those', () => {
    const tabs: ScheduleTabs = [
      { data: [card(1), { ...card(2), unsync: true }], count: 2 },
      { data: [card(3)], count: 1 },
    ];
    const marked = withMarks(tabs, [{ workOrderId: 1 }, { workOrderId: 3 }]);
    expect(marked.map(({ data }) => data.map(({ unsync }) => unsync))).toEqual([[true, false], [true]]);
  });
});
