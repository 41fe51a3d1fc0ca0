import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { UnsyncContentItem } from './unsync-content-item';

const KEY = 'workorder:unsyncContent';

type Items = readonly UnsyncContentItem[];

const nothingStored = new Error('The queue is empty');

/** The changes that the server doesn't have yet, oldest first. They survive restarts and sign-outs. */
@Service()
export class UnsyncQueue {
  private readonly storage = inject(CustomStorage);

  /** The stored queue was rewritten by an update or a removal, or that failed. */
  readonly onUnsyncContentChange = new Subject<void>();
  /** The queue became empty while no detail was open. */
  readonly syncDataCompleted$ = new Subject<void>();
  /** A detail is open over the list or the schedule. */
  isEntryDetail = false;
  private lastId = 0;

  /** Undefined when no change was ever queued on this device, which pages tell from an empty queue. */
  read(): Promise<Items | undefined> {
    return this.storage.get(KEY);
  }

  /** Ids only rise, even when the clock has been set back: a change is taken off the queue by its id. */
  async append(item: UnsyncContentItem): Promise<void> {
    await this.storage.change<Items>(KEY, (items = []) => {
      this.lastId = Math.max(item.id, this.lastId + 1, ...items.map(({ id }) => id + 1));
      return [...items, { ...item, id: this.lastId }];
    });
  }

  /** The changed item in place of the one with its id. */
  async update(changed: UnsyncContentItem): Promise<void> {
    await this.rewrite((items) => items.map((item) => (item.id === changed.id ? changed : item)));
  }

  async remove(...ids: readonly number[]): Promise<void> {
    await this.rewrite(
      (items) => items.filter(({ id }) => !ids.includes(id)),
      (rest) => {
        if (!rest.length && !this.isEntryDetail) this.syncDataCompleted$.next();
      },
    );
  }

  /** Does nothing to a queue that is empty or was never stored. A failed write is told like any other. */
  private async rewrite(edit: (items: Items) => Items, written?: (items: Items) => void): Promise<void> {
    try {
      const items = await this.storage.change<Items>(KEY, (stored) => {
        if (!stored?.length) throw nothingStored;
        return edit(stored);
      });
      written?.(items);
    } catch (error) {
      if (error === nothingStored) return;
      console.error('The queue of unsent changes could not be written', error);
    }
    this.onUnsyncContentChange.next();
  }
}
