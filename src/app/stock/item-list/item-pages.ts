import { noConnection } from '../../core/requests/api-error';
import { type Gesture, type Page, PagedList } from '../../core/requests/paged-list';
import type { Network } from '../../platform/network';
import type { InventoryItem, ItemSearchQuery } from './inventory-items';
import type { InventoryService } from './inventory.service';

/** The items that a search finds. */
export class ItemPages extends PagedList<InventoryItem, ItemSearchQuery> {
  constructor(inventory: InventoryService, network: Network) {
    super(
      (query, page) =>
        network.online() ? inventory.getItemList({ ...query, page, size: 10 }) : noConnection,
      ({ itemID }) => itemID,
    );
  }

  /** The server doesn't say how many there are: an empty page is the end. */
  override async more(gesture?: Gesture): Promise<Page<InventoryItem> | undefined> {
    if (this.pageLength()) return super.more(gesture);
    gesture?.complete();
    return undefined;
  }
}
