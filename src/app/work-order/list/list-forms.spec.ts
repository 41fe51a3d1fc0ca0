import { TestBed } from '@angular/core/testing';
import { type Observable, of, Subject } from 'rxjs';
import { isUnanswered, NoAnswer } from '../../core/requests/api-error';
import { firstOf } from '../../core/requests/reach';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { FilterChip } from '../chips/filter-chip';
import type { StatusWorkOrderPage, WorkOrderCard, WorkOrderPage } from '../order/work-order';
import { WorkOrderService } from '../work-order.service';
import { CardMode } from './card-mode';
import { ListModeForm } from './list-mode';
import { ListQuestion } from './list-question';
import type { Slides } from './slides';

const card = (workOrderId: number, fields?: Partial<WorkOrderCard>) =>
  ({ workOrderId, ovkstatus: 'PENDING', reportTime: '2027-01-04T01:00:00.000Z', ...fields }) as WorkOrderCard;
const pending = (...content: WorkOrderCard[]): StatusWorkOrderPage[] => [
  { status: 'PENDING', workOrderPage: { content, totalElements: content.length, totalPages: 1 } },
];

describe('the two forms of the work-order list', () => {
  const answers: Subject<StatusWorkOrderPage[]>[] = [];
  const queue = vi.fn();
  const workOrders = {
    staffMeInfo: { staffId: ['HVC-1', 'KTP-1'] },
    ChipTrades: [],
    onChipTrades: new Subject<void>(),
    getUnsyncContent: queue,
    getWorkOrderCard: vi.fn(() => answers[answers.push(new Subject()) - 1]),
    getAllAndDeltaChange: vi.fn(),
    getDeltaChange: vi.fn(),
    getWorkOrderList: vi.fn((): Observable<WorkOrderPage> => new Subject()),
    local: {
      localExcludeIds: [],
      unSyncChangeDatas: {},
      unSyncDeleteDatas: {},
      fullRefreshTime: null as number | null,
      clear: vi.fn(),
    },
  };
  let core: ReturnType<typeof setUpCore>;
  let question: ListQuestion;
  let cards: CardMode;
  let storage: CustomStorage;

  const answer = async <T>(index: number, pages: StatusWorkOrderPage[], load: Promise<T>) => {
    answers[index].next(pages);
    answers[index].complete();
    return load;
  };
  const load = (form: CardMode | ListModeForm = cards) => firstOf(form.load()).catch(() => undefined);
  const shownIds = () => cards.shown()[1].data.map(({ workOrderId }) => workOrderId);
  const stored = async (view: string) =>
    (await storage.get<Slides>(`workorder:list:card:${view}`))?.[1].data.map(
      ({ workOrderId }) => workOrderId,
    );

  beforeEach(() => {
    vi.clearAllMocks();
    answers.length = 0;
    queue.mockResolvedValue(undefined);
    workOrders.local.fullRefreshTime = null;
    workOrders.local.unSyncChangeDatas = {};
    core = setUpCore([
      CardMode,
      ListModeForm,
      ListQuestion,
      { provide: WorkOrderService, useValue: workOrders },
    ]);
    question = TestBed.inject(ListQuestion);
    cards = TestBed.inject(CardMode);
    storage = TestBed.inject(CustomStorage);
  });

  it('drops the answer to a question that is no longer asked', async () => {
    const first = load();
    question.showPerson(['HVC-1', 'KTP-1'], 'Chan Ka Ming');
    const second = load();
    expect(await answer(1, pending(card(2)), second)).toBe('new');
    expect(await answer(0, pending(card(1)), first)).toBeUndefined();
    expect(shownIds()).toEqual([2]);
    await vi.waitFor(async () => expect(await stored('user')).toEqual([2]));
    expect(await stored('trade')).toBeUndefined();
  });

  it('keeps nothing that comes once its page has gone: somebody else may have signed in', async () => {
    const late = load();
    TestBed.resetTestingModule();
    expect(await answer(0, pending(card(1)), late)).toBeUndefined();
    expect(await stored('trade')).toBeUndefined();
  });

  it('shows the kept cards with their filters while no answer comes, then the late one with its own', async () => {
    question.searchParams.set({ searchText: 'lift' });
    await answer(0, pending(card(1)), load());
    await vi.waitFor(async () => expect(await stored('trade')).toEqual([1]));

    vi.useFakeTimers();
    question.searchParams.set({ searchText: 'pump' });
    const shown: string[] = [];
    cards.load().subscribe((what) => shown.push(what));
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    await vi.waitFor(() => expect(shown).toEqual(['kept']));
    expect([shownIds(), question.searchParams()]).toEqual([[1], { searchText: 'lift' }]);
    await answer(1, pending(card(2)), Promise.resolve());
    await vi.waitFor(() => expect(shown).toEqual(['kept', 'new']));
    expect([shownIds(), question.searchParams()]).toEqual([[2], { searchText: 'pump' }]);
  });

  it.each([
    ['other', { searchText: 'pump' }, []],
    ['the same', { searchText: 'lift' }, ['kept']],
  ])('after a search lets cards stand in that were kept for %s words alone', async (_, words, expected) => {
    question.searchParams.set({ searchText: 'lift' });
    await answer(0, pending(card(1)), load());
    await vi.waitFor(async () => expect(await stored('trade')).toEqual([1]));
    question.searchParams.set(words);
    question.isChosen = true;
    const shown: string[] = [];
    vi.useFakeTimers();
    cards.load().subscribe({ next: (what) => shown.push(what), error: () => undefined });
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    // Longer than the store takes to answer
    await storage.keys();
    expect(shown).toEqual(expected);
    answers[1].error(new NoAnswer('Timeout'));
    await vi.waitFor(() => expect(isUnanswered(cards.failure())).toBe(!expected.length));
  });

  it('keeps the filters that the cards on screen were asked by, not those chosen since', async () => {
    await answer(0, pending(card(1)), load());
    question.searchParams.set({ searchText: 'lift' });
    await cards.showChange(1, { fields: { remarks: [] }, unsync: true, reached: null });
    await vi.waitFor(async () =>
      expect((await storage.get<Slides>('workorder:list:card:trade'))?.[1].data[0].unsync).toBe(true),
    );
    expect(await storage.get('workorder:search:card:trade')).toBeNull();
  });

  it('keeps nothing of a colleague, and offline has nothing to show of them', async () => {
    question.showPerson(['HVC-1', 'KTP-1'], 'Chan Ka Ming');
    await answer(0, pending(card(1)), load());
    await vi.waitFor(async () => expect(await stored('user')).toEqual([1]));
    question.showPerson('HVC-2', 'Lee Chi Wai', 'Lee Chi Wai');
    await answer(1, pending(card(2)), load());
    expect(shownIds()).toEqual([2]);
    core.setOnline(false);
    expect([await load(), isUnanswered(cards.failure())]).toEqual([undefined, true]);
    expect(await stored('user')).toEqual([1]);
  });

  it('asks for nobody’s orders when the user is no staff', async () => {
    question.showPerson([], 'Winnie Lau');
    expect(await load()).toBe('new');
    expect(await load(TestBed.inject(ListModeForm))).toBe('new');
    expect(workOrders.getWorkOrderCard).not.toHaveBeenCalled();
    expect(workOrders.getWorkOrderList).not.toHaveBeenCalled();
    expect(cards.shown().every(({ data }) => !data.length)).toBe(true);
  });

  it('takes every mark off once the queue is empty, and tells the time of stored cards anew', async () => {
    const old = card(1, {
      unsync: true,
      publishDateTimeShow: '5m ago',
      reportTime: '2026-01-04T01:00:00.000Z',
    });
    queue.mockResolvedValue([{ workOrderId: 1 }]);
    await answer(0, pending(old), load());
    await vi.waitFor(async () => expect(await stored('trade')).toEqual([1]));
    core.setOnline(false);
    expect(await load()).toBe('kept');
    expect(cards.shown()[1].data[0]).toMatchObject({ unsync: true, publishDateTimeShow: '04-01-2026' });

    core.setOnline(true);
    queue.mockResolvedValue([]);
    await answer(answers.length, pending(old), load());
    expect(cards.shown()[1].data[0].unsync).toBe(false);
  });

  it('loads anew when all cards of a status have moved on while the server has more', async () => {
    await answer(0, pending(card(1), card(2)), load());
    const orders = [1, 2].map((id) => card(id, { ovkstatus: 'COMPLETED' }));
    const changes = (left: number) =>
      of([
        { status: 'PENDING', orders: [], count: left },
        { status: 'COMPLETED', orders, count: 2 },
      ]);
    workOrders.getDeltaChange.mockReturnValueOnce(changes(0)).mockReturnValueOnce(changes(5));
    await cards.updateCardListByTime();
    expect(answers).toHaveLength(1);
    const update = cards.updateCardListByTime();
    await vi.waitFor(() => expect(answers).toHaveLength(2));
    await answer(1, pending(card(3)), Promise.resolve(true));
    await update;
    expect(shownIds()).toEqual([3]);
  });

  it('keeps an order out of a list of one status once it has reached another', async () => {
    const list = TestBed.inject(ListModeForm);
    const content = [card(1), card(2)];
    workOrders.getWorkOrderList.mockReturnValue(of({ content, totalElements: 2, totalPages: 1 }));
    question.showAs('list');
    const [status, ...others] = question.chips();
    const selectedOption = { key: 'PENDING', label: '' };
    question.chips.set([{ ...status, isSelected: true, selectedOption } as FilterChip, ...others]);
    const ids = () => list.shown().map(({ workOrderId }) => workOrderId);
    await load(list);
    expect(ids()).toEqual([1, 2]);

    const fields = { status: 'IN_PROGRESS' as const };
    await list.showChange(1, { fields, unsync: true, reached: 'IN_PROGRESS' });
    expect(ids()).toEqual([2]);
    workOrders.local.unSyncChangeDatas = { 1: fields };
    queue.mockResolvedValue([{ workOrderId: 1 }]);
    await load(list);
    expect(ids()).toEqual([2]);
  });

  it('asks for a next page again after it has failed', async () => {
    await answer(0, pending(...Array.from({ length: 10 }, (_, index) => card(index + 1))), load());
    const failure = new Subject<never>();
    workOrders.getAllAndDeltaChange.mockReturnValue(failure);
    const more = cards.loadMore('PENDING');
    expect(cards.shown()[1]).toMatchObject({ isLoading: true, isCutShort: false });
    failure.error({ code: '0' });
    await more;
    expect(cards.shown()[1]).toMatchObject({ isLoading: false, isCutShort: true });
    void cards.loadMore('PENDING');
    const [first, second] = workOrders.getAllAndDeltaChange.mock.calls;
    expect(second).toEqual(first);
  });
});
