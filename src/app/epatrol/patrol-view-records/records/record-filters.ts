import { dayjs } from '../../../core/date/dayjs';
import type { PatrolStatus } from '../../patrol-data';
import type { PatrolBuilding, PatrolListQuery } from '../patrol-history';

/** Columns of cards, or one list. */
export type ShowType = 'card' | 'list';

/** Today, so many days until today, or the range that was applied last. */
export type CardTimeCode = 'today' | '7' | '30' | 'auto';

/** Both days included. */
export interface DayRange {
  readonly start: Date;
  readonly end: Date;
}

export interface RecordFilters {
  /** Null for all. */
  readonly building: PatrolBuilding | null;
  readonly searchText: string;
  /** The list always has one. */
  readonly range: DayRange | null;
  readonly cardTimeCode: CardTimeCode;
  /** Of the list; null for all. */
  readonly status: PatrolStatus | null;
  readonly abnormalElapsedTime: boolean;
}

/** What a question for patrols says besides the page. */
export type PatrolFilter = Omit<PatrolListQuery, 'pageNo' | 'size'>;

export interface RecordColumn extends Pick<PatrolListQuery, 'statusList' | 'abnormalElapsedTimeFlag'> {
  /** I18n key. */
  readonly label: string;
  readonly color: string;
}

/** A patrol of an unusual length stands in its status column, too. */
export const COLUMNS: readonly RecordColumn[] = [
  {
    label: 'OVERVIEW_HISTORY.INPROGRESS_LABEL',
    color: 'var(--color-amber-deep)',
    statusList: ['IP'],
    abnormalElapsedTimeFlag: null,
  },
  {
    label: 'OVERVIEW_HISTORY.COMPLETED_ERR',
    color: 'var(--color-red)',
    statusList: ['CE'],
    abnormalElapsedTimeFlag: null,
  },
  {
    label: 'OVERVIEW_HISTORY.ABNORMAL_ELAPSED_TIME',
    color: 'var(--color-alert)',
    statusList: [],
    abnormalElapsedTimeFlag: true,
  },
  {
    label: 'OVERVIEW_HISTORY.COMPLETED_LABEL',
    color: 'var(--color-green)',
    statusList: ['C'],
    abnormalElapsedTimeFlag: null,
  },
];

/** As each form of the page begins: the cards with today, the list with a month. */
export const startFilters = (showType: ShowType, today: Date): RecordFilters => ({
  building: null,
  searchText: '',
  range: showType === 'list' ? { start: dayjs(today).subtract(1, 'month').toDate(), end: today } : null,
  cardTimeCode: 'today',
  status: null,
  abnormalElapsedTime: false,
});

export function columnFilter(filters: RecordFilters, column: RecordColumn, today: Date): PatrolFilter {
  const { cardTimeCode, range } = filters;
  const { statusList, abnormalElapsedTimeFlag } = column;
  const start = dayjs(today)
    .subtract(Number(cardTimeCode) || 0, 'day')
    .toDate();
  const days = (cardTimeCode === 'auto' && range) || { start, end: today };
  return { ...commonFilter(filters, days), statusList, abnormalElapsedTimeFlag };
}

export const listFilter = (filters: RecordFilters, today: Date): PatrolFilter => ({
  ...commonFilter(filters, filters.range ?? { start: today, end: today }),
  statusList: filters.status ? [filters.status] : [],
  abnormalElapsedTimeFlag: filters.abnormalElapsedTime || null,
});

export const dayText = (day: Date): string => dayjs(day).format('DD-MM-YYYY');

const commonFilter = ({ building, searchText }: RecordFilters, { start, end }: DayRange) => ({
  searchText,
  startDate: `${dayText(start)} 00:00`,
  endDate: `${dayText(end)} 23:59`,
  buildingCodeList: building ? [building.code] : [],
});
