import { type CardTimeCode, columnFilter, COLUMNS, listFilter, startFilters } from './record-filters';

describe('the filters of patrol records', () => {
  it.each<[CardTimeCode, string]>([
    ['today', '20-12-2026 00:00'],
    ['7', '13-12-2026 00:00'],
    ['30', '20-11-2026 00:00'],
  ])('ask for the cards of %s from %s', (cardTimeCode, startDate) => {
    const today = new Date(2026, 11, 20, 14, 5);
    const filters = { ...startFilters('card', today), cardTimeCode };
    const asked = COLUMNS.map((column) => columnFilter(filters, column, today));
    const common = { searchText: '', startDate, endDate: '20-12-2026 23:59', buildingCodeList: [] };
    expect(asked).toEqual([
      { ...common, statusList: ['IP'], abnormalElapsedTimeFlag: null },
      { ...common, statusList: ['CE'], abnormalElapsedTimeFlag: null },
      { ...common, statusList: [], abnormalElapsedTimeFlag: true },
      { ...common, statusList: ['C'], abnormalElapsedTimeFlag: null },
    ]);
  });

  it('begin the list a calendar month ago', () => {
    const today = new Date(2026, 2, 31);
    expect(listFilter(startFilters('list', today), today)).toEqual({
      searchText: '',
      startDate: '28-02-2026 00:00',
      endDate: '31-03-2026 23:59',
      buildingCodeList: [],
      statusList: [],
      abnormalElapsedTimeFlag: null,
    });
  });
});
