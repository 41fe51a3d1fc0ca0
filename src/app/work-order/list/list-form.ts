import { DestroyRef, inject, type Signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type ApiError, isUnanswered } from '../../core/requests/api-error';
import type { OvkStatus } from '../../core/settings/enumerations';
import { whenScrollingRests } from '../../core/storage/when-scrolling-rests';
import { Network } from '../../platform/network';
import { withShownTime } from '../card-texts';
import type { LocalChange } from '../local-changes/change-overlay';
import { withoutMark } from '../local-changes/changed-cards';
import { StoredViews } from '../local-changes/stored-views';
import type { Queue } from '../queue/with-queue';
import type { Slides } from '../slides';
import type { WorkOrderCard } from '../work-order';
import { WorkOrderService } from '../work-order.service';
import { ListQuestion } from './list-question';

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
  private readonly views = inject(StoredViews);
  private readonly storeAtRest = whenScrollingRests(() => this.store());

  /** The question that the cards on screen answer; a new one may have been asked since. */
  private answered = this.question.view();
  /** Cards whose text tells the time. In a list of thousands a next page must not write them all anew. */
  private readonly timed = new WeakSet<WorkOrderCard>();

  abstract readonly shown: Signal<Shown>;
  /** Why there is nothing to show, until the next load. */
  abstract readonly failure: Signal<ApiError | undefined>;

  constructor() {
    // What is still on its way would be kept for whoever has signed in since.
    inject(DestroyRef).onDestroy(() => this.clear());
  }

  /** False when nobody waits for it any longer. Rejects with the `ApiError`. */
  protected abstract loadFirstPage(): Promise<boolean>;
  protected abstract replace(shown: Shown): void;
  /** Cards that this device has kept, from which the list can go on. */
  protected abstract takeUp(shown: Shown): void;
  protected abstract withCards(shown: Shown, edit: (card: WorkOrderCard) => WorkOrderCard): Shown;
  /** All local changes, over cards that have just come. */
  protected abstract withChanges(shown: Shown): Shown;
  protected abstract withChange(shown: Shown, workOrderId: number, change: ShownChange): Shown;

  /** Takes the cards away, and with them every request that is on its way. */
  abstract clear(): void;

  /**
   * The first page of what is asked for now, "new" from the server or, where no answer comes, as this device has "kept"
   * it. Undefined when it has failed, or when nobody waits for it any longer.
   */
  async load(): Promise<'new' | 'kept' | undefined> {
    try {
      return (await this.loadFirstPage()) ? 'new' : undefined;
    } catch (error) {
      return isUnanswered(error) && (await this.restore()) ? 'kept' : undefined;
    }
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

  /** The server knows everything. */
  clearMarks(): void {
    this.replace(this.withCards(this.shown(), withoutMark));
    this.workOrders.clearLocalChanges();
    void this.views.clearMarks();
  }

  /** Shows what has come from the server: for a new question, or on top of what is there. */
  protected take(shown: Shown, queue: Queue, answered?: typeof this.answered): void {
    this.answered = answered ?? this.answered;
    this.replace(this.withTimes(queue?.length ? this.withChanges(shown) : shown));
    if (queue?.length === 0) this.clearMarks();
    if (answered) this.store();
    else this.storeAtRest();
  }

  /** False when this device has nothing for the present question, or the user waits for another one. */
  private async restore(): Promise<boolean> {
    const failure = this.failure();
    const { key } = this.question.view();
    const stored = key && (await this.views.read(key));
    if (!stored || this.failure() !== failure) return false;
    this.question.takeUp(stored);
    this.answered = this.question.view();
    this.takeUp(this.withTimes(stored.list as Shown));
    return true;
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
