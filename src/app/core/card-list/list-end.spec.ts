import { ListEnd } from './list-end';

describe('ListEnd', () => {
  const scrollTo = (list: ListEnd, length: number, ends: number[]) =>
    ends.map((end) => list.reachedAt(end, length));

  it('notices a last card once, and the next one after more cards have come', () => {
    const list = new ListEnd();
    expect(scrollTo(list, 10, [4, 9, 5, 9])).toEqual([false, true, false, false]);
    expect(scrollTo(list, 20, [9, 12, 19])).toEqual([false, false, true]);
  });

  it('notices the same last card again only when told to forget it', () => {
    const list = new ListEnd();
    list.reachedAt(9, 10);
    list.forget();
    expect(list.reachedAt(9, 10)).toBe(true);
  });

  it('notices the same last card again when the list has begun anew from its first page', () => {
    const list = new ListEnd();
    expect([list.reachedAt(9, 10), list.reachedAt(12, 20), list.reachedAt(9, 10)]).toEqual([
      true,
      false,
      true,
    ]);
  });

  it('notices the same last card anew once the user has left it, after a page that failed', () => {
    const list = new ListEnd();
    list.reachedAt(9, 10);
    list.cameInVain();
    expect(scrollTo(list, 10, [9, 8, 9, 8, 9])).toEqual([false, false, true, false, false]);
  });

  it('has nothing to notice in a list of one card or none', () => {
    expect([new ListEnd().reachedAt(0, 1), new ListEnd().reachedAt(-1, 0)]).toEqual([false, false]);
  });
});
