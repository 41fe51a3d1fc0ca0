import { type Gesture, type Page, PagedList } from '../../../core/requests/paged-list';
import type { PatrolListItem } from '../patrol-history';
import type { PatrolOverviewService } from '../patrol-overview.service';
import type { PatrolFilter } from './record-filters';

/** The patrols that a filter finds, the latest first. */
export class PatrolPages extends PagedList<PatrolListItem, PatrolFilter> {
  constructor(
    patrols: PatrolOverviewService,
    /** As it is now: what counts as today may have changed since the last question. */
    private readonly filter: () => PatrolFilter,
  ) {
    super(
      (filter, pageNo) => patrols.getData({ ...filter, pageNo, size: 30 }),
      ({ id }) => id,
    );
  }

  /** Nothing of the filter before stays in sight. */
  start(): void {
    void this.show(this.filter());
  }

  /**
   * The user comes to the list. It stays as it was left, unless it has no answer yet or midnight has made another day of
   * today.
   */
  catchUp(): void {
    const isAnswered = JSON.stringify(this.query) === JSON.stringify(this.filter());
    if (!this.busy() && !isAnswered) this.start();
  }

  /** The first page, which has failed or may have changed. */
  again(gesture?: Gesture): Promise<Page<PatrolListItem> | undefined> {
    return this.load(this.filter(), gesture);
  }
}
