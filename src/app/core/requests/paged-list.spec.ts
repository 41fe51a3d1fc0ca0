import { Subject } from 'rxjs';
import { settledElsewhere } from './api-error';
import { type Page, PagedList } from './paged-list';

interface Row {
  id: number;
}

describe('PagedList', () => {
  const page = (...ids: number[]): Page<Row> => ({ content: ids.map((id) => ({ id })), totalElements: 9 });
  let asked: { query: { status: string }; page: number; answer: Subject<Page<Row>> }[];
  let list: PagedList<Row, { status: string }>;

  beforeEach(() => {
    asked = [];
    list = new PagedList(
      (query, page) => {
        const answer = new Subject<Page<Row>>();
        asked.push({ query, page, answer });
        return answer;
      },
      ({ id }) => id,
    );
  });

  const answer = (number: number, given: Page<Row>) => {
    asked[number].answer.next(given);
    asked[number].answer.complete();
  };
  const ids = () => list.rows().map(({ id }) => id);

  it('goes on with the query of its first page and takes each row once', async () => {
    const query = { status: 'PENDING' };
    const first = list.load(query);
    answer(0, page(1, 2, 3));
    await first;
    query.status = 'COMPLETED';
    const second = list.more();
    void list.more();
    answer(1, page(3, 4));
    await second;
    expect(asked.map(({ query, page }) => [query.status, page])).toEqual([
      ['PENDING', 0],
      ['PENDING', 1],
    ]);
    expect(ids()).toEqual([1, 2, 3, 4]);
    expect(list.total()).toBe(9);
  });

  it.each([
    ['in front of the rows that are there', [8, 9, 1], [8, 9, 1, 2, 3, 4]],
    ['alone when rows may be missing in between', [7, 8, 9], [7, 8, 9]],
  ])('takes a renewed first page %s', async (_, first, shown) => {
    void list.load({ status: '' });
    answer(0, page(1, 2, 3));
    void list.more();
    answer(1, page(4));
    const renewed = list.renew();
    answer(2, page(...first));
    await renewed;
    expect(ids()).toEqual(shown);
  });

  it('is cut short while its next page is missing, and asks for that again', async () => {
    const state = () => [list.busy(), list.isGrowing(), list.isCutShort()];
    void list.load({ status: 'PENDING' });
    answer(0, page(1));
    const failed = list.more();
    expect(state()).toEqual([true, true, false]);
    asked[1].answer.error({ code: '0' });
    await expect(failed).rejects.toEqual({ code: '0' });
    expect(state()).toEqual([false, false, true]);
    void list.more();
    // Somebody has to sign in anew: there is neither an answer nor an error.
    asked[2].answer.complete();
    expect(state()).toEqual([false, false, true]);
    void list.more();
    expect(asked.map(({ page }) => page)).toEqual([0, 1, 1, 1]);
    answer(3, page(2));
    expect([ids(), ...state()]).toEqual([[1, 2], false, false, false]);
  });

  it('is cut short when the user has come to its end during a refresh that fails', () => {
    void list.load({ status: 'PENDING' });
    answer(0, page(1));
    void list.load({ status: 'PENDING' });
    void list.more();
    expect([asked.length, list.isCutShort()]).toEqual([2, false]);
    asked[1].answer.error({ code: '0' });
    expect(list.isCutShort()).toBe(true);
    void list.load({ status: 'PENDING' });
    answer(2, page(1));
    expect(list.isCutShort()).toBe(false);
  });

  it.each<[string, Page<Row>]>([
    ['an empty page', page()],
    ['the last of the pages that there are', { ...page(2), totalPages: 2 }],
    ['a page that says so', { ...page(2), totalPages: 9, isLast: true }],
  ])('ends with %s', (_, last) => {
    void list.load({ status: 'PENDING' });
    answer(0, { ...page(1), totalPages: 9 });
    void list.more();
    answer(1, last);
    void list.more();
    expect([asked.length, list.isCutShort()]).toEqual([2, false]);
  });

  it('goes on to the oldest rows when new ones have pushed them down by whole pages', () => {
    void list.load({ status: 'PENDING' });
    answer(0, { ...page(1, 2), totalPages: 2 });
    void list.more();
    answer(1, { ...page(1, 2), totalPages: 3 });
    void list.more();
    answer(2, { ...page(3), totalPages: 3 });
    expect(ids()).toEqual([1, 2, 3]);
  });

  it('drops the answer of a question that is no longer asked', async () => {
    const gesture = { complete: vi.fn() };
    const old = list.load({ status: 'PENDING' }, gesture);
    void list.load({ status: 'COMPLETED' });
    expect(await old).toBeUndefined();
    expect(gesture.complete).toHaveBeenCalledOnce();
    expect(list.busy()).toBe(true);
    answer(1, page(2));
    answer(0, page(1));
    expect(ids()).toEqual([2]);
    void list.more();
    list.clear();
    answer(2, page(3));
    expect(ids()).toEqual([]);
  });

  it('keeps why its first page is missing until the next question', async () => {
    const refused = { code: '20003' };
    void list.load({ status: 'PENDING' });
    asked[0].answer.error(refused);
    expect(list.failure()).toBe(refused);
    void list.load({ status: 'PENDING' });
    expect(list.failure()).toBeUndefined();
    answer(1, page(1));
    void list.more();
    asked[2].answer.error(refused);
    expect([list.failure(), ids()]).toEqual([undefined, [1]]);
  });

  it('keeps the rows of a refresh that fails, and none of another question', () => {
    void list.load({ status: 'PENDING' });
    answer(0, page(1));
    void list.load({ status: 'PENDING' });
    asked[1].answer.error({ code: '0' });
    expect([ids(), list.failure()]).toEqual([[1], undefined]);
    void list.load({ status: 'COMPLETED' });
    expect([ids(), list.isLoading()]).toEqual([[1], false]);
    // An error page has opened: whoever comes back from it must not read that there is nothing.
    asked[2].answer.complete();
    expect([ids(), list.failure()]).toEqual([[], settledElsewhere]);
    void list.show({ status: 'COMPLETED' });
    expect([list.isLoading(), list.failure()]).toEqual([true, undefined]);
  });
});
