import {
  anyOption,
  chipParameters,
  chipText,
  type FilterChip,
  withoutFilter,
  withOption,
  withOptions,
  withRange,
} from './filter-chip';

const common = { isSelected: false, disabled: false, icon: '' };
const status = {
  ...common,
  type: 'simpleSelect',
  key: 'status',
  label: 'WORK_ORDER.STATUS',
  options: [anyOption, { key: 'PENDING', label: 'WORK_ORDER.PENDING_LABEL' }],
} as const;
const buildings = {
  ...common,
  type: 'mulitSelect',
  key: 'buildings',
  label: 'Building',
  options: [1, 2, 3].map((key) => ({ key, label: `Tower ${key}` })),
  multiSelectedOptions: [],
} as const;
const creation = {
  ...common,
  type: 'calendar',
  key: 'creation',
  label: 'Create Date',
  startParam: 'creationFromDate',
  endParam: 'creationToDate',
  modalSelectedRangeDate: null,
} as const;
const scheduled = { ...common, type: 'simpleClick', key: 'scheduled', label: 'Scheduled' } as const;

const translate = {
  instant: (key: string, params?: object) => (params ? Object.values(params).join(' to ') : key),
};
const day = (date: number) => new Date(2027, 0, date);
const text = (chip: FilterChip) => chipText(chip, translate);

describe('filter chips', () => {
  it('ask for what is selected in them', () => {
    const chips: FilterChip[] = [
      withOption(status, status.options[1], status.label),
      withOptions(buildings, buildings.options.slice(1)),
      withRange(creation, { start: day(30), end: day(31) }),
      { ...scheduled, isSelected: true },
      { ...scheduled, key: 'assignedByMe' },
    ];
    expect(chipParameters(chips)).toEqual({
      status: 'PENDING',
      buildings: [2, 3],
      creationFromDate: day(30).toISOString(),
      creationToDate: day(32).toISOString(),
      scheduled: true,
    });
    const labels = ['WORK_ORDER.STATUS', 'Building', 'Create Date', 'Scheduled', 'Assigned'];
    const cleared = chips.map((chip, index) => withoutFilter(chip, labels[index]));
    expect(chipParameters(cleared)).toEqual({});
    expect(cleared.map(text).slice(0, 3)).toEqual(labels.slice(0, 3));
  });

  it('end with a choice of Any or of nothing', () => {
    const pending = withOption(status, status.options[1], status.label);
    expect(text(pending)).toBe('WORK_ORDER.PENDING_LABEL');
    const any = withOption(pending, anyOption, status.label);
    expect([text(any), any.isSelected, chipParameters([any])]).toEqual(['WORK_ORDER.STATUS', false, {}]);

    const none = withOptions(withOptions(buildings, buildings.options), []);
    expect([text(none), none.isSelected]).toEqual(['Building', false]);
  });

  it('show the number of choices, and one day as one date', () => {
    expect(text(withOptions(buildings, buildings.options))).toBe('Building: 3');
    const oneDay = withRange(creation, { start: day(4), end: null });
    expect(text(oneDay)).toBe('04-01-2027');
    expect(chipParameters([oneDay])).toMatchObject({ creationToDate: day(5).toISOString() });
    expect(text(withRange(creation, { start: day(4), end: day(6) }))).toBe('04-01-2027 to 06-01-2027');
  });
});
