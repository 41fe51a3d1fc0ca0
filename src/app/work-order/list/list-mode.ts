import { Service } from '@angular/core';
import { map, type Observable, tap } from 'rxjs';
import type { Query } from '../../core/requests/api';
import { noConnection } from '../../core/requests/api-error';
import { PagedList } from '../../core/requests/paged-list';
import { listWithChange, listWithChanges, listWithout } from '../local-changes/changed-cards';
import { PAGE_SIZE, type WorkOrderCard } from '../order/work-order';
import { type Queue, withQueue } from '../queue/with-queue';
import { type Cards, ListForm, type ShownChange } from './list-form';

/** One list of all statuses. */
@Service({ autoProvided: false })
export class ListModeForm extends ListForm<Cards> {
  private queue: Queue;
  private readonly pages = new PagedList<WorkOrderCard, Query>(
    (query, page) => {
      if (!this.network.online()) return noConnection;
      return withQueue(this.workOrders.getWorkOrderList({ ...query, page }), this.workOrders).pipe(
        tap(({ queue }) => (this.queue = queue)),
        map(({ answer }) => answer),
      );
    },
    ({ workOrderId }) => workOrderId,
  );
  /** The first page has come, and is the only one. */
  private isWhole = false;

  readonly shown = this.pages.rows;
  readonly isListLoading = this.pages.isGrowing;
  readonly isCutShort = this.pages.isCutShort;

  protected ask(query: Query): Observable<Cards> {
    this.isWhole = false;
    return this.workOrders.getWorkOrderList({ ...query, page: 0 }).pipe(
      map(({ content }) => content),
      tap(({ length }) => (this.isWhole = length < PAGE_SIZE)),
    );
  }

  protected override begin(cards: Cards, query: Query): void {
    this.pages.takeUp(query, cards, PAGE_SIZE, this.isWhole);
  }

  async loadMore(): Promise<void> {
    if (this.firstLoad.busy()) return;
    // Cards that the device has kept are all there were, unless they end with a whole page.
    if (!this.network.online() && this.shown().length % PAGE_SIZE) return;
    const page = await this.pages.more().catch(() => undefined);
    if (page) this.take(this.shown(), this.queue);
  }

  clear(): void {
    this.firstLoad.drop();
    this.pages.clear();
  }

  protected replace(cards: Cards): void {
    this.pages.update(() => cards);
  }

  protected withCards(cards: Cards, edit: (card: WorkOrderCard) => WorkOrderCard): Cards {
    return cards.map(edit);
  }

  protected withChanges(cards: Cards): Cards {
    const status = this.question.status();
    const changed = listWithChanges(cards, this.workOrders.local.unSyncChangeDatas, true);
    return status ? changed.filter(({ ovkstatus }) => ovkstatus === status) : changed;
  }

  protected without(cards: Cards, workOrderId: number): Cards {
    return listWithout(cards, workOrderId);
  }

  /** A list of one status lets go of an order that has reached another one. */
  protected withChange(cards: Cards, workOrderId: number, { fields, unsync, reached }: ShownChange): Cards {
    const status = this.question.status();
    const leaves = !!reached && !!status && status !== reached;
    return listWithChange(cards, workOrderId, fields, { unsync, leaves });
  }
}
