import { map } from 'rxjs';
import { noConnection } from '../../core/requests/api-error';
import { PagedList } from '../../core/requests/paged-list';
import type { Network } from '../../platform/network';
import type { InventoryItem, ItemSearchQuery } from './inventory-items';
import type { InventoryService } from './inventory.service';

/** The items that a search finds. The server doesn't say how many there are: an empty page is the end. */
export class ItemPages extends PagedList<InventoryItem, ItemSearchQuery> {
  constructor(inventory: InventoryService, network: Network) {
    super(
      (query, page) =>
        network.online()
          ? inventory.getItemList({ ...query, page, size: 10 }).pipe(map(({ content }) => ({ content })))
          : noConnection,
      ({ itemID }) => itemID,
    );
  }
}
