import { of, throwError } from 'rxjs';
import type { PatrolListQuery } from '../patrol-history';
import type { PatrolOverviewService } from '../patrol-overview.service';
import { PatrolPages } from './patrol-pages';
import { columnFilter, COLUMNS, startFilters } from './record-filters';

describe('PatrolPages', () => {
  const setUp = () => {
    const getData = vi.fn((_: PatrolListQuery) => of({ content: [] }));
    const time = { now: new Date(2026, 11, 20, 23, 58) };
    const filters = startFilters('card', time.now);
    const pages = new PatrolPages({ getData } as unknown as PatrolOverviewService, () =>
      columnFilter(filters, COLUMNS[0], time.now),
    );
    const days = () => getData.mock.calls.map(([{ startDate }]) => startDate.split(' ')[0]);
    return { getData, time, pages, days };
  };

  it('ask for the patrols of the new day when they are refreshed after midnight', async () => {
    const { pages, time, days } = setUp();
    pages.start();
    time.now = new Date(2026, 11, 21, 0, 3);
    await pages.again();
    expect(days()).toEqual(['20-12-2026', '21-12-2026']);
  });

  it('stay as they were left, but for a failure and for those of yesterday', () => {
    const { getData, pages, time, days } = setUp();
    getData.mockReturnValueOnce(throwError(() => ({ code: '0' })));
    pages.catchUp();
    pages.catchUp();
    expect(days()).toHaveLength(2);
    pages.catchUp();
    expect(days()).toHaveLength(2);
    time.now = new Date(2026, 11, 21, 7);
    pages.catchUp();
    expect(days()[2]).toBe('21-12-2026');
  });
});
