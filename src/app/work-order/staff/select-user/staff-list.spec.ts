import { TestBed } from '@angular/core/testing';
import { type Observable, of, Subject } from 'rxjs';
import { InitDataService } from '../../../core/pages/init-data.service';
import { setUpCore } from '../../../core/session/session.testing';
import type { StaffPage, StaffRow } from '../../order/work-order';
import { WorkOrderService } from '../../work-order.service';
import { StaffList } from './staff-list';

const site = { siteCode: 'HVC', tradeCode: '', search: '' };
const row = (staffID: number, count: number) =>
  ({ staffID, workOrders: [{ status: 'PENDING', count }] }) as Partial<StaffRow> as StaffRow;
const staff = (from: number, to: number, count = 1) =>
  Array.from({ length: to - from + 1 }, (_, index) => row(from + index, count));

describe('the staff of a site', () => {
  const ask = vi.fn<(query: { page: number }) => Observable<StaffPage<StaffRow>>>();
  const open = (query = site) => {
    const list = TestBed.runInInjectionContext(() => new StaffList());
    list.open(query);
    return list;
  };
  const shown = (list: StaffList) =>
    list.rows().map(({ staffID, workOrders }) => [staffID, workOrders?.[0].count]);

  beforeEach(async () => {
    ask.mockReset();
    setUpCore([{ provide: WorkOrderService, useValue: { getAssignToList: ask } }]);
    ask.mockReturnValueOnce(of({ content: staff(1, 10), totalPages: 2 }));
    ask.mockReturnValueOnce(of({ content: staff(11, 12), totalPages: 2 }));
    const first = open();
    await first.more();
    first.clear();
    ask.mockClear();
  });

  it('stand there at once when they were seen before, and keep their places when they are renewed', () => {
    const pages = [new Subject<StaffPage<StaffRow>>(), new Subject<StaffPage<StaffRow>>()];
    ask.mockImplementation(({ page }) => pages[page]);
    const list = open();
    expect(shown(list)).toEqual(staff(1, 12).map(({ staffID }) => [staffID, undefined]));

    // 13 is new at the top of the server's list, 2 has left.
    pages[0].next({ content: [row(13, 0), row(1, 5), ...staff(3, 10, 5)], totalPages: 2 });
    pages[0].complete();
    expect(shown(list).slice(0, 3)).toEqual([
      [1, 5],
      [2, undefined],
      [3, 5],
    ]);
    pages[1].next({ content: staff(11, 12, 5), totalPages: 2 });
    pages[1].complete();
    expect(list.rows().map(({ staffID }) => staffID)).toEqual([1, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13]);
    expect(ask).toHaveBeenCalledTimes(2);
  });

  it.each<[string, () => StaffList]>([
    ['of another site', () => open({ ...site, siteCode: 'KTP' })],
    [
      'whom the last user has seen',
      () => {
        TestBed.inject(InitDataService).userLeft.next();
        return open();
      },
    ],
  ])('are not those %s', (_, openOther) => {
    ask.mockReturnValue(new Subject());
    expect(openOther().rows()).toEqual([]);
  });
});
