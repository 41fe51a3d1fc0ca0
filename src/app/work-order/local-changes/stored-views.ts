import { inject, Service } from '@angular/core';
import type { Query } from '../../core/requests/api';
import { CustomStorage } from '../../core/storage/custom-storage';
import { OrderView } from '../../core/storage/shared-keys';
import { KeyedLock } from '../../core/storage/keyed-lock';
import { type Slides, withCards } from '../list/slides';
import type { WorkOrderCard } from '../order/work-order';
import type { LocalChange } from './change-overlay';
import { listWithChange, listWithout, withChange, withoutMark, withoutOrder } from './changed-cards';
import type { FilterChip } from '../chips/filter-chip';

type Cards = readonly WorkOrderCard[];

/** What the work-order list keeps for offline use: its cards or its list, of the user's trade or of the user. */
export type ViewKey = `${typeof OrderView.list}${'card' | 'list'}:${'trade' | 'user'}`;

/** A view as it was on screen, with the filters by which it was asked for. */
export interface StoredView {
  readonly list: Slides | Cards;
  readonly chips?: readonly FilterChip[];
  readonly searchParams?: { readonly searchText: string } | null;
  readonly chipsParams?: Query | null;
}

const VIEWS: readonly ViewKey[] = [
  `${OrderView.list}card:trade`,
  `${OrderView.list}card:user`,
  `${OrderView.list}list:trade`,
  `${OrderView.list}list:user`,
];

/** Keeps the stored views of the work-order list in step with what this device changes. */
@Service()
export class StoredViews {
  private readonly storage = inject(CustomStorage);
  private readonly lock = new KeyedLock();

  /** Undefined when the view was never stored on this device. */
  async read(key: ViewKey): Promise<StoredView | undefined> {
    const [list, chips, searchParams] = await Promise.all([
      this.storage.get<Slides | Cards>(key),
      this.storage.get<readonly FilterChip[]>(filterKey(key, 'chips')),
      this.storage.get<StoredView['searchParams']>(filterKey(key, 'search')),
    ]);
    return list && { list, chips, searchParams };
  }

  save(key: ViewKey, { list, chips, searchParams, chipsParams }: StoredView): Promise<void> {
    return this.lock.run('views', async () => {
      await Promise.all([
        this.storage.set(key, list),
        this.storage.set(filterKey(key, 'chips'), chips),
        this.storage.set(filterKey(key, 'search'), searchParams),
        this.storage.set(filterKey(key, 'chipParams'), chipsParams),
      ]);
    });
  }

  /** Moves an order in every stored view but the one on screen, which its page stores itself. */
  applyChange(
    shown: ViewKey | undefined,
    workOrderId: number,
    change: LocalChange | undefined,
    unsync: boolean,
  ): Promise<void> {
    return this.edit(
      VIEWS.filter((key) => key !== shown),
      (slides) => withChange(slides, workOrderId, change, unsync),
      (cards) => listWithChange(cards, workOrderId, change, { unsync }),
    );
  }

  /** An order is there no longer. */
  forget(workOrderId: number): Promise<void> {
    return this.edit(
      VIEWS,
      (slides) => withoutOrder(slides, workOrderId),
      (cards) => listWithout(cards, workOrderId),
    );
  }

  /** The queue is empty: no stored card is marked as unsynced any longer. */
  clearMarks(): Promise<void> {
    return this.edit(
      VIEWS,
      (slides) => (slides.some(({ data }) => data.some(isMarked)) ? withCards(slides, withoutMark) : slides),
      (cards) => (cards.some(isMarked) ? cards.map(withoutMark) : cards),
    );
  }

  private edit(
    keys: readonly ViewKey[],
    editSlides: (slides: Slides) => Slides,
    editList: (cards: Cards) => Cards,
  ): Promise<void> {
    return this.lock.run('views', async () => {
      for (const key of keys) {
        const stored = await this.storage.get<Slides | Cards>(key);
        if (!stored?.length) continue;
        const edited = isCardView(key) ? editSlides(stored as Slides) : editList(stored as Cards);
        if (edited !== stored) await this.storage.set(key, edited);
      }
    });
  }
}

const filterKey = (key: ViewKey, kind: keyof typeof OrderView) =>
  key.replace(OrderView.list, OrderView[kind]);

const isMarked = ({ unsync }: WorkOrderCard) => unsync;

const isCardView = (key: ViewKey) => key.startsWith(`${OrderView.list}card:`);
