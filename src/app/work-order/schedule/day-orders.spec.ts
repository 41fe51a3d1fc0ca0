import { TestBed } from '@angular/core/testing';
import { of, Subject, throwError } from 'rxjs';
import type { Query } from '../../core/requests/api';
import { isUnanswered, NoAnswer } from '../../core/requests/api-error';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { FilterSelection } from '../filter-section/filter-option';
import type { ScheduleResult, WorkOrder } from '../order/work-order';
import { StaffMeService } from '../staff/staff-me.service';
import { WorkOrderService } from '../work-order.service';
import { DayOrders } from './day-orders';

const own: FilterSelection = { type: 'user', value: [7], name: 'Chan Ka Ming' };
const teammate: FilterSelection = { type: 'user', staffId: 8, name: 'Lee Chi Wai' };
const trade: FilterSelection = { type: 'trade', value: 'assign', tradeCode: 'E' };

const day = new Date(2027, 0, 4);
const gesture = { complete: vi.fn() };
const target = day.toISOString();
const orders = (from: number, to: number) =>
  Array.from({ length: to - from + 1 }, (_, index) => ({
    workOrderId: from + index,
    targetStartTime: target,
    targetCompletionTime: target,
  })) as WorkOrder[];
const page = (content: WorkOrder[], totalElements: number): ScheduleResult => ({
  workOrderPage: { content, totalElements, totalPages: Math.ceil(totalElements / 10) },
});
const nothing = page([], 0);

describe('DayOrders', () => {
  const getScheduleList = vi.fn();
  const updateStaffMe = vi.fn(async () => true);
  const workOrders = {
    getScheduleList,
    getUnsyncContent: vi.fn(),
    staffMeInfo: { tradeCode: 'E' },
    local: {
      clear: vi.fn(),
      unSyncChangeDatas: {},
    },
  };
  let core: ReturnType<typeof setUpCore>;
  let storage: CustomStorage;
  let dayOrders: DayOrders;

  beforeEach(() => {
    vi.clearAllMocks();
    getScheduleList.mockReturnValue(of(nothing));
    workOrders.getUnsyncContent.mockResolvedValue(undefined);
    workOrders.local.unSyncChangeDatas = {};
    core = setUpCore([
      DayOrders,
      { provide: WorkOrderService, useValue: workOrders },
      { provide: StaffMeService, useValue: { updateStaffMe } },
    ]);
    storage = TestBed.inject(CustomStorage);
    dayOrders = TestBed.inject(DayOrders);
  });

  const shown = () =>
    dayOrders.tabs().map(({ data, count }) => [count, ...data.map(({ workOrderId }) => workOrderId)]);
  const asked = (field: keyof Query) => getScheduleList.mock.calls.map(([query]) => query[field]);

  it('keeps nothing that comes once its page has gone: somebody else may have signed in', async () => {
    const answer = new Subject<ScheduleResult>();
    getScheduleList.mockReturnValue(answer);
    const load = dayOrders.load({ view: own, day });
    TestBed.resetTestingModule();
    answer.next(page(orders(1, 1), 1));
    answer.complete();
    await load;
    expect(await storage.keys()).toEqual([]);
  });

  it('asks for a failed page again, and for none after a short one', async () => {
    getScheduleList.mockReturnValueOnce(of(page(orders(1, 10), 20)));
    await dayOrders.load({ view: own, day });
    getScheduleList.mockReturnValueOnce(throwError(() => ({ code: '500' })));
    await dayOrders.loadMore(0);
    expect(dayOrders.isCutShort[0]()).toBe(true);
    // One order has moved down meanwhile.
    getScheduleList.mockReturnValueOnce(of(page(orders(10, 19), 20)));
    await dayOrders.loadMore(0);
    getScheduleList.mockReturnValueOnce(of(page(orders(20, 20), 20)));
    await dayOrders.loadMore(0);
    await dayOrders.loadMore(0);
    expect(asked('page')).toEqual([0, 0, 1, 1, 2]);
    expect(shown()).toEqual([[20, ...orders(1, 20).map(({ workOrderId }) => workOrderId)], [0]]);
  });

  it('neither shows nor keeps a late answer', async () => {
    const late = new Subject<ScheduleResult>();
    getScheduleList.mockReturnValueOnce(late);
    const first = dayOrders.load({ view: own, day });
    getScheduleList.mockReturnValueOnce(of(page(orders(2, 2), 1)));
    await dayOrders.load({ view: own, day: new Date(2027, 0, 5) });
    late.next(page(orders(1, 1), 1));
    await first;
    expect(shown()).toEqual([[1, 2], [0]]);
    expect((await storage.keys())?.filter((key) => key.endsWith(`:${day.getTime()}`))).toEqual([]);
  });

  it('shows the kept day without a network, or when the server fails, but never as a teammate’s', async () => {
    getScheduleList.mockReturnValueOnce(of(page(orders(1, 2), 2)));
    await dayOrders.load({ view: own, day });
    getScheduleList.mockReturnValueOnce(of(page(orders(3, 3), 1)));
    await dayOrders.load({ view: teammate });
    expect(shown()).toEqual([[1, 3], [0]]);

    core.setOnline(false);
    await dayOrders.load({ view: teammate });
    expect([shown(), dayOrders.isFree()]).toEqual([[[0], [0]], false]);
    await dayOrders.load({ view: own });
    expect(shown()).toEqual([[2, 1, 2], [0]]);

    core.setOnline(true);
    getScheduleList.mockReturnValueOnce(throwError(() => ({ code: '500' })));
    await expect(dayOrders.load({ view: own })).rejects.toEqual({ code: '500' });
    expect(shown()).toEqual([[2, 1, 2], [0]]);
  });

  it('without an answer shows the kept day, and never calls one empty that it doesn’t know', async () => {
    getScheduleList.mockReturnValueOnce(of(page(orders(1, 2), 2)));
    await dayOrders.load({ view: own, day });
    getScheduleList.mockReturnValue(throwError(() => new NoAnswer('Timeout')));
    await dayOrders.load({ view: own });
    expect([shown(), isUnanswered(dayOrders.failure())]).toEqual([[[2, 1, 2], [0]], true]);

    const refused = { code: '500' };
    getScheduleList.mockReturnValue(throwError(() => refused));
    await dayOrders.load({ day: new Date(2027, 0, 5) });
    expect([dayOrders.failure(), dayOrders.isFree()]).toEqual([refused, false]);
  });

  it('doesn’t take a day that was kept with other statuses for the answer to a filter', async () => {
    getScheduleList.mockReturnValueOnce(of(page(orders(1, 2), 2)));
    await dayOrders.load({ view: own, day, statuses: [] });
    getScheduleList.mockReturnValue(throwError(() => new NoAnswer('Timeout')));
    const statuses = [{ key: 'COMPLETED', value: 'COMPLETED', label: 'Completed' }] as const;
    await dayOrders.load({ statuses });
    expect([shown(), isUnanswered(dayOrders.failure())]).toEqual([[[0], [0]], true]);
    expect(dayOrders.question().statuses).toEqual(statuses);
    await dayOrders.load({ view: own, day, statuses });
    expect(shown()).toEqual([[2, 1, 2], [0]]);
  });

  it('shows the kept day after seconds without an answer, and the late answer when it comes', async () => {
    getScheduleList.mockReturnValueOnce(of(page(orders(1, 2), 2)));
    await dayOrders.load({ view: own, day });
    const late = new Subject<ScheduleResult>();
    getScheduleList.mockReturnValueOnce(late);
    vi.useFakeTimers();
    const load = dayOrders.load({ view: own });
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    await load;
    expect([shown(), isUnanswered(dayOrders.failure())]).toEqual([[[2, 1, 2], [0]], true]);
    late.next(page(orders(2, 4), 3));
    late.complete();
    await vi.waitFor(() => expect(shown()).toEqual([[3, 2, 3, 4], [0]]));
    expect(dayOrders.failure()).toBeUndefined();
  });

  it('neither asks for nor keeps orders of a user who isn’t staff, and asks without a trade when theirs is unknown', async () => {
    await dayOrders.load({ view: { ...own, value: [] }, day });
    expect([getScheduleList.mock.calls.length, dayOrders.isFree(), await storage.keys()]).toEqual([
      0,
      true,
      [],
    ]);
    await dayOrders.load({ view: trade });
    workOrders.staffMeInfo.tradeCode = '';
    await dayOrders.load({ view: trade });
    expect(asked('trade')).toEqual(['E', 'E', null, null]);
    workOrders.staffMeInfo.tradeCode = 'E';
  });

  it('keeps a moved order away from the day and marked ones marked, until the queue is empty', async () => {
    const scheduleKey = `schedule:list:user:${day.getTime()}`;
    workOrders.getUnsyncContent.mockResolvedValue([{ workOrderId: 1 }, { workOrderId: 2 }]);
    workOrders.local.unSyncChangeDatas = {
      1: { scheduled: false, scheduleKey },
      2: { desc: 'remark', scheduleKey },
    };
    getScheduleList.mockImplementation(({ selectedTab }) =>
      of(selectedTab ? nothing : page(orders(1, 3), 3)),
    );
    await dayOrders.load({ view: own, day });
    expect(shown()).toEqual([[2, 2, 3], [0]]);
    await dayOrders.refresh(0, gesture);
    expect(shown()).toEqual([[2, 2, 3], [0]]);
    const marks = () => dayOrders.tabs()[0].data.map(({ unsync }) => !!unsync);
    expect([marks(), gesture.complete.mock.calls.length]).toEqual([[true, false], 1]);

    dayOrders.clearMarks();
    expect(marks()).toEqual([false, false]);
    expect(await storage.get(`schedule:list:0:user:${day.getTime()}`)).toEqual(dayOrders.tabs()[0]);
  });
});
