import { map } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import type { Query } from '../../core/requests/api';
import { PagedList } from '../../core/requests/paged-list';
import type { DefectListView } from '../records/defect-records';
import type { DefectReportService } from '../defect-report.service';

/** A shorter page is the last one: how many pages there are, the server tells of the whole list. */
const PAGE_SIZE = 10;

type Card = Pick<DefectListView, 'id' | 'reportTime'>;

/**
 * Where the next page begins: at the report time of the last card, that moment included. Its cards are known already,
 * also when they came with earlier pages. Without cards it is the first page.
 */
export function nextPageQuery(cards: readonly Card[]): Query {
  const last = cards.at(-1);
  if (!last) return {};
  return {
    lastRecordDate: dayjs(last.reportTime).toISOString(),
    excludedIds: cards.filter(({ reportTime }) => reportTime === last.reportTime).map(({ id }) => id),
  };
}

/** The reports that a query finds, newest first. */
export class DefectPages extends PagedList<DefectListView, Query> {
  constructor(requests: DefectReportService) {
    super(
      (query, _page, cards) =>
        requests.getDefectListForApp({ ...query, ...nextPageQuery(cards) }).pipe(
          map(({ defectListViews }) => ({
            ...defectListViews,
            isLast: defectListViews.content.length < PAGE_SIZE,
          })),
        ),
      ({ id }) => id,
    );
  }
}
