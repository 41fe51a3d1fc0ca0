import { computed, DestroyRef, inject, signal, type Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, of, switchMap } from 'rxjs';
import type { Query } from '../../core/requests/api';
import { LatestRequest } from '../../core/requests/latest-request';
import { Reach } from '../../core/requests/reach';
import type { OvkStatus } from '../../core/settings/enumerations';
import { whenScrollingRests } from '../../core/storage/when-scrolling-rests';
import { Network } from '../../platform/network';
import { withShownTime } from '../card/card-texts';
import type { LocalChange } from '../local-changes/change-overlay';
import { withoutMark } from '../local-changes/changed-cards';
import { type StoredView, StoredViews, type ViewKey } from '../local-changes/stored-views';
import type { WorkOrderCard } from '../order/work-order';
import { type Queue, withQueue } from '../queue/with-queue';
import { WorkOrderService } from '../work-order.service';
import { ListQuestion } from './list-question';
import type { Slides } from './slides';

export type Cards = readonly WorkOrderCard[];

/**
 * One of the two forms in which the page shows work orders: what the server sends, with everything on top that only
 * this device knows, kept for offline use.
 */
export abstract class ListForm<Shown extends Slides | Cards> {
  protected readonly workOrders = inject(WorkOrderService);
  protected readonly question = inject(ListQuestion);
  protected readonly network = inject(Network);
  private readonly translate = inject(TranslateService);
  private readonly reach = inject(Reach);
  private readonly views = inject(StoredViews);
  protected readonly firstLoad = new LatestRequest();
  private readonly storeAtRest = whenScrollingRests(() => this.store());

  /** The question that the cards on screen answer; a new one may have been asked since. */
  private answered = this.question.view();
  /** The cards on screen are those that this device has kept, and the filters are theirs. */
  private readonly isKept = signal(false);
  /** Cards whose text tells the time. In a list of thousands a next page must not write them all anew. */
  private readonly timed = new WeakSet<WorkOrderCard>();

  abstract readonly shown: Signal<Shown>;
  /** Why there is nothing to show, until the next load. */
  readonly failure = this.firstLoad.failure;
  /** Newer cards than those that this device has kept are on their way. */
  readonly isRenewing = computed(() => this.isKept() && this.firstLoad.busy());

  constructor() {
    // What is still on its way would be kept for whoever has signed in since.
    inject(DestroyRef).onDestroy(() => this.clear());
  }

  /** The first page of what is asked for now. */
  protected abstract ask(query: Query): Observable<Shown>;
  protected abstract replace(shown: Shown): void;
  protected abstract withCards(shown: Shown, edit: (card: WorkOrderCard) => WorkOrderCard): Shown;
  /** All local changes, over cards that have just come. */
  protected abstract withChanges(shown: Shown): Shown;
  protected abstract withChange(shown: Shown, workOrderId: number, change: ShownChange): Shown;
  protected abstract without(shown: Shown, workOrderId: number): Shown;

  /** Takes cards from which the list goes on with a query: a first page, or what this device has kept. */
  protected begin(shown: Shown, _query: Query): void {
    this.replace(shown);
  }

  /** Takes the cards away, and with them every request that is on its way. */
  abstract clear(): void;

  /**
   * Shows the first page of what is asked for now and yields what it is: "new" from the server or, while no answer comes,
   * as this device has "kept" it, with the filters of then. Fails with the `ApiError`. The server isn't asked before
   * `awaited` has yielded.
   */
  load(awaited?: Observable<unknown>): Observable<'new' | 'kept'> {
    if (!awaited && this.question.isForNobody()) {
      this.clear();
      return of('new');
    }
    const { key } = this.question.view();
    const fresh = awaited?.pipe(switchMap(() => this.fresh())) ?? this.fresh();
    const found = this.reach.read<'new' | StoredView>(fresh, () => this.kept(key));
    return this.firstLoad
      .ask(found)
      .pipe(map(({ value }) => (value === 'new' ? value : this.showKept(value))));
  }

  /** Relative times are as old as the moment in which they were written. */
  refreshTimes(): void {
    this.replace(this.withCards(this.shown(), (card) => this.withTime(card)));
  }

  /** Shows a change of this device here and in the stored views. */
  async showChange(workOrderId: number, change: ShownChange): Promise<void> {
    const changed = this.withChange(this.shown(), workOrderId, change);
    if (changed !== this.shown()) {
      this.replace(this.withTimes(changed));
      this.store();
    }
    await this.views.applyChange(this.answered.key, workOrderId, change.fields, change.unsync);
  }

  /** The order is there no longer, neither here nor in the stored views. */
  async forget(workOrderId: number): Promise<void> {
    this.replace(this.without(this.shown(), workOrderId));
    await this.views.forget(workOrderId);
  }

  /** The server knows everything. */
  clearMarks(): void {
    this.replace(this.withCards(this.shown(), withoutMark));
    this.workOrders.local.clear();
    void this.views.clearMarks();
  }

  /** The first page as the server has it. */
  protected fresh(): Observable<'new'> {
    const question = this.question.view();
    const query = this.question.query();
    return withQueue(this.ask(query), this.workOrders).pipe(
      map(({ answer, queue }) => {
        if (this.isKept()) this.question.takeUp(question);
        this.isKept.set(false);
        this.begin(answer, query);
        this.take(answer, queue, question);
        return 'new';
      }),
    );
  }

  /** Shows what has come from the server: for a new question, or on top of what is there. */
  protected take(shown: Shown, queue: Queue, answered?: typeof this.answered): void {
    this.answered = answered ?? this.answered;
    this.replace(this.withTimes(queue?.length ? this.withChanges(shown) : shown));
    if (queue?.length === 0) this.clearMarks();
    if (answered) this.store();
    else this.storeAtRest();
  }

  /** Without a network there is nothing to wait for: whatever the device has kept is better than nothing. */
  private async kept(key?: ViewKey): Promise<StoredView | undefined> {
    const view = key && (await this.views.read(key));
    return view && (!this.network.online() || this.question.isAnsweredBy(view)) ? view : undefined;
  }

  private showKept(view: StoredView): 'kept' {
    this.isKept.set(true);
    this.question.takeUp(view);
    this.answered = this.question.view();
    this.begin(this.withTimes(view.list as Shown), this.question.query());
    return 'kept';
  }

  private withTimes(shown: Shown): Shown {
    return this.withCards(shown, (card) => (this.timed.has(card) ? card : this.withTime(card)));
  }

  private withTime(card: WorkOrderCard): WorkOrderCard {
    const timed = withShownTime(card, this.translate);
    this.timed.add(timed);
    return timed;
  }

  private store(): void {
    const { key, ...filters } = this.answered;
    const list = this.shown();
    const isEmpty = list.every((each) => 'data' in each && !each.data.length);
    if (key && !isEmpty) void this.views.save(key, { list, ...filters });
  }
}

export interface ShownChange {
  readonly fields: LocalChange | undefined;
  /** The server doesn't know it yet. */
  readonly unsync: boolean;
  /** The status that the order has reached, if it has changed. */
  readonly reached: OvkStatus | null;
}
