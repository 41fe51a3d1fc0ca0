import { inject, Service } from '@angular/core';
import type { Query } from '../../core/requests/api';
import { UserService } from '../../core/session/user.service';
import { CustomStorage } from '../../core/storage/custom-storage';
import { RETAINED_FILTERS } from '../../core/storage/shared-keys';
import type { FilterChip } from '../chips/filter-chip';
import { chipsQuery } from '../chips/work-order-filters';
import { withKept } from './list-chips';

type Chips = readonly FilterChip[];

interface Retained {
  readonly aamId: string;
  readonly userId: string | number;
  readonly chips: Chips;
  readonly chipsParams: Query;
}

/** The filters that a user finds again. A sign-out forgets them, but for the choice of buildings. */
@Service()
export class RetainedChips {
  private readonly storage = inject(CustomStorage);
  private readonly user = inject(UserService);
  private kept: { readonly all?: Retained; readonly buildings?: FilterChip } = {};

  /** Before each visit to the page, which can then ask for its orders at once. */
  async read(): Promise<void> {
    const [all, stored] = await Promise.all([
      this.storage.get<Retained>(RETAINED_FILTERS),
      this.storage.get<{ buildings?: FilterChip }>(this.buildingKey()),
    ]);
    this.kept = { all, buildings: stored?.buildings };
  }

  async save(chips: Chips): Promise<void> {
    const { aamId, userId } = this.user.currentUserInfo;
    const { status: _status, ...chipsParams } = chipsQuery(chips);
    const buildings = chips.find(({ key }) => key === 'buildings');
    const retained: Retained = { aamId, userId, chips, chipsParams };
    await Promise.all([
      this.storage.set(RETAINED_FILTERS, retained),
      this.storage.set(this.buildingKey(), {
        buildings,
        buildingsParams: { buildings: chipsParams['buildings'] ?? [] },
      }),
    ]);
  }

  /** The chips as the user left them; `isRetainSearch` when that was since the last sign-in. */
  restore(chips: Chips): { chips: Chips; isRetainSearch: boolean } {
    const { aamId, userId } = this.user.currentUserInfo;
    const { all, buildings } = this.kept;
    if (all?.aamId === aamId && all.userId === userId) {
      return { chips: withKept(chips, all.chips), isRetainSearch: true };
    }
    return { chips: withKept(chips, buildings ? [buildings] : []), isRetainSearch: false };
  }

  private buildingKey(): string {
    const { aamId, userId } = this.user.currentUserInfo;
    return `${RETAINED_FILTERS}:building:${aamId}:${userId}`;
  }
}
