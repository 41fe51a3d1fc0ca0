import { Service, signal } from '@angular/core';
import { map, type Observable, Subject, takeUntil, tap } from 'rxjs';
import { answerOf } from '../../core/requests/answer-of';
import type { Query } from '../../core/requests/api';
import { noConnection } from '../../core/requests/api-error';
import { OvkStatus } from '../../core/settings/enumerations';
import { waitingMoves } from '../local-changes/change-overlay';
import { withChange, withChanges, withoutOrder } from '../local-changes/changed-cards';
import type { WorkOrderCard } from '../order/work-order';
import { type Queue, withQueue } from '../queue/with-queue';
import { ListForm, type ShownChange } from './list-form';
import {
  emptySlides,
  firstPages,
  nextPageRequest,
  type Slides,
  waitingIds,
  withCards,
  withDelta,
  withNextPage,
  withSlide,
  type WorkOrderSlide,
} from './slides';

/** Of the orders that somebody follows up. */
const ASSIGNED = Object.values(OvkStatus).filter((status) => status !== OvkStatus.Unassigned);

/** A column for each status, loaded page by page and kept current by what has changed since. */
@Service({ autoProvided: false })
export class CardMode extends ListForm<Slides> {
  private readonly slides = signal(emptySlides());
  /** The cards to which a next page or changes would belong are gone. */
  private readonly replaced = new Subject<void>();

  readonly shown = this.slides.asReadonly();

  protected ask(query: Query): Observable<Slides> {
    this.replaced.next();
    const status = query['followUpBy'] === null ? undefined : ASSIGNED.join();
    const asked = Date.now();
    // Should it fail, changes alone would not bring the cards back.
    this.workOrders.local.fullRefreshTime = null;
    return this.workOrders.getWorkOrderCard({ ...query, status }).pipe(
      // What changed while the answer was on its way comes with the next changes.
      tap(() => (this.workOrders.local.fullRefreshTime = asked)),
      map(firstPages),
    );
  }

  async loadMore(status: OvkStatus): Promise<void> {
    const slide = this.slides().find(({ key }) => key === status);
    if (!slide || slide.isLastPage || slide.isLoading || !this.canAdd()) return;
    const { body, query } = nextPageRequest(this.slides(), status, this.workOrders.local.localExcludeIds);
    const fromDate = this.workOrders.local.fullRefreshTime ?? Date.now();
    const params = { fromDate, ...query, ...this.question.query() };
    const request = this.network.online() ? this.workOrders.getAllAndDeltaChange(body, params) : noConnection;
    this.mark(status, { isLoading: true, isCutShort: false });
    let isCutShort = false;
    try {
      await this.join(request, (answer, queue) =>
        withNextPage(this.slides(), status, answer, this.waiting(queue)),
      );
    } catch {
      isCutShort = true;
    }
    this.mark(status, { isLoading: false, isCutShort });
  }

  /** Brings the cards up to date. Stored cards are replaced: nobody knows from when on to ask for changes. */
  async updateCardListByTime(): Promise<void> {
    this.refreshTimes();
    if (!this.network.online() || !this.canAdd()) return;
    const fromDate = this.workOrders.local.fullRefreshTime;
    if (fromDate === null) return this.loadQuietly();
    const queue = await this.workOrders.getUnsyncContent();
    const ids = waitingIds(this.workOrders.local.localExcludeIds, queue);
    const request = this.workOrders.getDeltaChange(ids, { ...this.question.query(), fromDate });
    await this.join(request, (groups, queue) => withDelta(this.slides(), groups, this.waiting(queue))).catch(
      (error: unknown) => console.error('The cards stay as they were', error),
    );
    // Where all cards have moved on, there is no last one to ask for more from.
    if (this.slides().some(({ data, count }) => !data.length && Number(count) > 0)) await this.loadQuietly();
  }

  clear(): void {
    this.firstLoad.drop();
    this.replaced.next();
    this.workOrders.local.fullRefreshTime = null;
    this.slides.set(emptySlides());
  }

  protected replace(slides: Slides): void {
    this.slides.set(slides);
  }

  protected withCards(slides: Slides, edit: (card: WorkOrderCard) => WorkOrderCard): Slides {
    return withCards(slides, edit);
  }

  protected withChanges(slides: Slides): Slides {
    return withChanges(
      slides,
      this.workOrders.local.unSyncChangeDatas,
      this.workOrders.local.unSyncDeleteDatas,
    );
  }

  protected withChange(slides: Slides, workOrderId: number, { fields, unsync }: ShownChange): Slides {
    return withChange(slides, workOrderId, fields, unsync);
  }

  protected without(slides: Slides, workOrderId: number): Slides {
    return withoutOrder(slides, workOrderId);
  }

  /** The user hasn't asked for it, and needn't know that it has failed. */
  private async loadQuietly(): Promise<void> {
    await answerOf(this.firstLoad.ask(this.fresh())).catch(() => this.firstLoad.drop());
  }

  /** Adds to the cards on screen, unless they are replaced meanwhile. Rejects with the `ApiError`. */
  private async join<T>(request: Observable<T>, joined: (answer: T, queue: Queue) => Slides): Promise<void> {
    const asked = Date.now();
    const added = withQueue(request, this.workOrders).pipe(
      takeUntil(this.replaced),
      tap(({ answer, queue }) => {
        this.workOrders.local.fullRefreshTime &&= asked;
        this.take(joined(answer, queue), queue);
      }),
    );
    await answerOf(added);
  }

  private canAdd(): boolean {
    return !this.firstLoad.busy() && !this.question.isForNobody();
  }

  private waiting(queue: Queue) {
    return waitingMoves(
      this.workOrders.local.unSyncChangeDatas,
      this.workOrders.local.unSyncDeleteDatas,
      queue,
    );
  }

  private mark(status: OvkStatus, marks: Pick<WorkOrderSlide, 'isLoading' | 'isCutShort'>): void {
    this.slides.update((slides) => withSlide(slides, status, () => marks));
  }
}
