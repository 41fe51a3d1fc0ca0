import { of, Subject } from 'rxjs';
import type { Page } from '../../core/requests/paged-list';
import type { CommunicationDocument } from './communication-document';
import { DocumentList, PAGE_SIZE } from './document-list';

describe('DocumentList', () => {
  let server: number[];
  const range = (from: number, to: number) =>
    Array.from({ length: to - from + 1 }, (_, index) => from + index);
  const pageOf = (page: number): Page<CommunicationDocument> => ({
    content: server
      .slice(page * PAGE_SIZE, (page + 1) * PAGE_SIZE)
      .map((id) => ({ id }) as CommunicationDocument),
  });
  const ids = (list: DocumentList<string>) => list.documents().map(({ id }) => id);

  beforeEach(() => (server = range(1, 45)));

  it('shows each document once while some are acknowledged and others published', async () => {
    const list = new DocumentList<string>((_, page) => of(pageOf(page)));
    list.load('');
    await list.more();
    for (const id of [3, 4, 5]) {
      server = server.filter((each) => each !== id);
      list.remove(id);
    }
    server = [...range(101, 112), ...server];
    for (let length = 0; length < list.documents().length;) {
      length = list.documents().length;
      await list.more();
    }
    expect(new Set(ids(list)).size).toBe(ids(list).length);
    expect(ids(list).filter((id) => id <= 45)).toEqual(range(1, 45).filter((id) => ![3, 4, 5].includes(id)));
  });

  it('takes the last rows anew with those that follow them', async () => {
    server = range(1, 7);
    const list = new DocumentList<string>((_, page) => of(pageOf(page)));
    list.load('');
    server = [99, 1, 2, 4, 5, 6, 7];
    await list.more();
    expect(ids(list)).toEqual(server);
  });

  it('has new records after a refresh, whose deadlines may have passed, and keeps them with a next page', async () => {
    server = range(1, 7);
    const list = new DocumentList<string>((_, page) => of(pageOf(page)));
    list.load('');
    const [first] = list.documents();
    await list.more();
    expect(list.documents()[0]).toBe(first);
    await list.refresh('');
    expect(list.documents()[0]).not.toBe(first);
  });

  it('keeps what was done while a page was on its way', () => {
    const answer = new Subject<Page<CommunicationDocument>>();
    const list = new DocumentList<string>(() => answer);
    list.load('');
    list.change(2, { read: true });
    list.remove(3);
    answer.next({ content: pageOf(0).content.map((document) => ({ ...document, read: false })) });
    expect(list.documents().filter(({ read }) => read)).toMatchObject([{ id: 2 }]);
    expect(ids(list)).not.toContain(3);
  });

  it('misses none that moved up while a page was on its way', async () => {
    const answers: Subject<Page<CommunicationDocument>>[] = [];
    const list = new DocumentList<string>((_, page) => {
      if (page === 0 || answers.length) return of(pageOf(page));
      answers.push(new Subject());
      return answers[0];
    });
    list.load('');
    const next = list.more();
    server = server.filter((id) => id !== 2);
    list.remove(2);
    answers[0].next(pageOf(1));
    answers[0].complete();
    await next;
    for (let count = 0; count < 4; count++) await list.more();
    expect(ids(list).toSorted((one, other) => one - other)).toEqual(range(1, 45).filter((id) => id !== 2));
  });
});
