import { dayjs } from '../../core/date/dayjs';
import type { DefectListView } from '../defect-records';

/** A shorter page is the last one. */
export const PAGE_SIZE = 10;

type Card = Pick<DefectListView, 'id' | 'reportTime'>;

/**
 * Where the next page begins: at the report time of the last card, that moment included. Its cards are known already,
 * also when they came with earlier pages. Without cards it is the first page.
 */
export function nextPageQuery(cards: readonly Card[]) {
  const last = cards.at(-1);
  if (!last) return {};
  return {
    lastRecordDate: dayjs(last.reportTime).toISOString(),
    excludedIds: cards.filter(({ reportTime }) => reportTime === last.reportTime).map(({ id }) => id),
  };
}
