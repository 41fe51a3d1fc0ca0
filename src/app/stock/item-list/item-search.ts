import { computed, signal } from '@angular/core';
import { type Gesture, type Page, PagedList } from '../../core/requests/paged-list';
import type { Network } from '../../platform/network';
import { noConnection } from '../../core/requests/api-error';
import type { InventoryItem, ItemSearchQuery } from './inventory-items';
import type { InventoryService } from './inventory.service';

/** The items that a search has found so far. */
export class ItemSearch {
  private readonly list: PagedList<InventoryItem, ItemSearchQuery>;
  private readonly isPulled = signal(false);

  readonly items;
  readonly isGrowing;
  readonly failure;
  /** Placeholders stand in for the items, unless the user has pulled at them. */
  readonly isLoading = computed(() => this.list.busy() && !this.list.isGrowing() && !this.isPulled());

  constructor(
    inventory: InventoryService,
    network: Network,
    private readonly query: () => ItemSearchQuery,
  ) {
    this.list = new PagedList(
      (query, page) =>
        network.online() ? inventory.getItemList({ ...query, page, size: 10 }) : noConnection,
      ({ itemID }) => itemID,
    );
    this.items = this.list.rows;
    this.isGrowing = this.list.isGrowing;
    this.failure = this.list.failure;
  }

  /** By what the filters say now. Nothing comes when it has failed, or when nobody waits for it any longer. */
  load(pull?: Gesture): Promise<Page<InventoryItem> | undefined> {
    this.isPulled.set(!!pull);
    return this.list.load(this.query(), pull).catch(() => undefined);
  }

  /** The server doesn't say how many there are: an empty page is the end. */
  async more(): Promise<void> {
    if (!this.list.pageLength()) return;
    await this.list.more().catch((error: unknown) => console.error('The items end here', error));
  }

  drop(): void {
    this.list.clear();
  }
}
