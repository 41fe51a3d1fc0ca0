import { inject, Service } from '@angular/core';
import { Subject } from 'rxjs';
import { CachedListsOwner } from '../../core/session/cached-lists-owner';
import { CustomStorage } from '../../core/storage/custom-storage';
import { UNSENT_CHANGES } from '../../core/storage/shared-keys';
import { StoredPhotos } from '../../core/storage/stored-photos';
import { OpenOrders } from '../detail/open-orders';
import { goneChanges } from './gone-changes';
import { photoOf, type UnsyncContentItem } from './unsync-content-item';

type Items = readonly UnsyncContentItem[];

const notQueued = new Error('There is no such change in the queue');

/** The changes that the server doesn't have yet, oldest first. They survive restarts and sign-outs. */
@Service()
export class UnsyncQueue {
  private readonly storage = inject(CustomStorage);
  private readonly photos = inject(StoredPhotos);
  private readonly copies = inject(CachedListsOwner);
  private readonly openOrders = inject(OpenOrders);

  /** The stored queue was rewritten by an update or a removal, or that failed. */
  readonly onUnsyncContentChange = new Subject<void>();
  /** The queue became empty while no detail was open. */
  readonly syncDataCompleted$ = new Subject<void>();
  private lastId = 0;

  /** Undefined when no change was ever queued on this device, which pages tell from an empty queue. */
  async read(): Promise<Items | undefined> {
    const items = await this.storage.get<Items>(UNSENT_CHANGES);
    const gone = goneChanges.ids();
    return items?.filter(({ id }) => !gone.includes(id));
  }

  async has(id: number): Promise<boolean> {
    return !!(await this.read())?.some((item) => item.id === id);
  }

  /**
   * Answers the change as it is stored, with its photo under a key of its own. Ids only rise, even when the clock has
   * been set back: a change is taken off the queue by its id.
   */
  async append(item: UnsyncContentItem): Promise<UnsyncContentItem> {
    const photo = photoOf(item);
    const file = photo && (await this.photos.keep(photo));
    const params = file ? { ...item.params, file } : item.params;
    try {
      const items = await this.store((items) => {
        const taken = [...items.map(({ id }) => id), ...goneChanges.ids(), this.lastId];
        this.lastId = Math.max(item.id, ...taken.map((id) => id + 1));
        return [...items, { ...item, params, id: this.lastId }];
      });
      return items.at(-1)!;
    } catch (error) {
      if (file) await this.photos.remove(file);
      throw error;
    }
  }

  /** Changes some fields of the change with that id. False when it is no longer queued. */
  async update(changed: Pick<UnsyncContentItem, 'id'> & Partial<UnsyncContentItem>): Promise<boolean> {
    return this.rewrite(async () => {
      await this.store((items) => {
        if (!items.some(({ id }) => id === changed.id)) throw notQueued;
        return items.map((item) => (item.id === changed.id ? { ...item, ...changed } : item));
      });
    });
  }

  async remove(...ids: readonly number[]): Promise<void> {
    try {
      goneChanges.add(ids);
    } catch (error) {
      // The photos that go next may make the room for a shorter queue.
      console.error('Changes that have gone could not be noted', error);
    }
    const wasQueued = await this.rewrite(async () => {
      const rest = await this.store((items, gone) => {
        if (!gone.length) throw notQueued;
        return items;
      }, ids);
      await this.copies.dropSent();
      if (!rest.length && !this.openOrders.isEntryDetail()) this.syncDataCompleted$.next();
    });
    if (!wasQueued) goneChanges.forget(ids);
  }

  /** A failed write is told like any other. */
  private async rewrite(write: () => Promise<void>): Promise<boolean> {
    try {
      await write();
    } catch (error) {
      if (error === notQueued) return false;
      console.error('The queue of unsent changes could not be written', error);
    }
    this.onUnsyncContentChange.next();
    return true;
  }

  /** Stores the queue without what has gone. The photos of that go first: on a full device this makes the room. */
  private async store(
    edit: (items: Items, gone: Items) => Items,
    leaving: readonly number[] = [],
  ): Promise<Items> {
    let left: readonly number[] = [];
    const stored = await this.storage.change<Items>(UNSENT_CHANGES, async (items = []) => {
      left = [...goneChanges.ids(), ...leaving];
      const gone = items.filter(({ id }) => left.includes(id));
      await Promise.all(gone.map((item) => this.removePhoto(item)));
      return edit(
        items.filter((item) => !gone.includes(item)),
        gone,
      );
    });
    goneChanges.forget(left);
    return stored;
  }

  private async removePhoto(item: UnsyncContentItem): Promise<void> {
    const photo = photoOf(item);
    if (photo)
      await this.photos.remove(photo).catch((error: unknown) => console.error('A sent photo stays', error));
  }
}
