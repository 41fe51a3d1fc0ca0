import { type Gesture, type Page, PagedList } from '../../../core/requests/paged-list';
import type { PatrolListItem } from '../patrol-history';
import type { PatrolOverviewService } from '../patrol-overview.service';
import type { PatrolFilter } from './record-filters';

/** The patrols that a filter finds, the latest first. */
export class PatrolPages extends PagedList<PatrolListItem, PatrolFilter> {
  private asked?: PatrolFilter;

  constructor(patrols: PatrolOverviewService) {
    super(
      (filter, pageNo) => patrols.getData({ ...filter, pageNo, size: 30 }),
      ({ id }) => id,
    );
  }

  /** Nothing of the filter before stays in sight. */
  start(filter: PatrolFilter): void {
    this.asked = filter;
    void this.show(filter);
  }

  /** The first page of the same filter, which has failed or may have changed. */
  again(gesture?: Gesture): Promise<Page<PatrolListItem> | undefined> {
    return this.load(this.asked!, gesture);
  }

  override more(gesture?: Gesture): Promise<Page<PatrolListItem> | undefined> {
    if (this.page() + 1 < (this.totalPages() ?? 0)) return super.more(gesture);
    gesture?.complete();
    return Promise.resolve(undefined);
  }
}
