import { of } from 'rxjs';
import type { PatrolListQuery } from '../patrol-history';
import type { PatrolOverviewService } from '../patrol-overview.service';
import { PatrolPages } from './patrol-pages';
import { columnFilter, COLUMNS, startFilters } from './record-filters';

describe('PatrolPages', () => {
  it('ask for the patrols of the new day when they are refreshed after midnight', async () => {
    const getData = vi.fn((_: PatrolListQuery) => of({ content: [] }));
    let now = new Date(2026, 11, 20, 23, 58);
    const filters = startFilters('card', now);
    const pages = new PatrolPages({ getData } as unknown as PatrolOverviewService, () =>
      columnFilter(filters, COLUMNS[0], now),
    );
    pages.start();
    now = new Date(2026, 11, 21, 0, 3);
    await pages.again();
    expect(getData.mock.calls.map(([{ startDate }]) => startDate)).toEqual([
      '20-12-2026 00:00',
      '21-12-2026 00:00',
    ]);
  });
});
