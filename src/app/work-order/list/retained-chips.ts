import { inject, Service } from '@angular/core';
import { UserService } from '../../core/session/user.service';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { FilterChip } from '../chips/filter-chip';
import { chipsQuery } from '../chips/work-order-filters';
import type { Query } from '../work-order';
import { withKept } from './list-chips';

const KEY = 'workOrder:retain:workOrder:chips';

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

  async save(chips: Chips): Promise<void> {
    const { aamId, userId } = this.user.currentUserInfo;
    const { status: _status, ...chipsParams } = chipsQuery(chips);
    const buildings = chips.find(({ key }) => key === 'buildings');
    const retained: Retained = { aamId, userId, chips, chipsParams };
    await Promise.all([
      this.storage.set(KEY, retained),
      this.storage.set(this.buildingKey(), {
        buildings,
        buildingsParams: { buildings: chipsParams['buildings'] ?? [] },
      }),
    ]);
  }

  /** The chips as the user left them; `isRetainSearch` when that was since the last sign-in. */
  async restore(chips: Chips): Promise<{ chips: Chips; isRetainSearch: boolean }> {
    const { aamId, userId } = this.user.currentUserInfo;
    const retained = await this.storage.get<Retained>(KEY);
    if (retained?.aamId === aamId && retained.userId === userId) {
      return { chips: withKept(chips, retained.chips), isRetainSearch: true };
    }
    const stored = await this.storage.get<{ buildings?: FilterChip }>(this.buildingKey());
    return { chips: withKept(chips, stored?.buildings ? [stored.buildings] : []), isRetainSearch: false };
  }

  private buildingKey(): string {
    const { aamId, userId } = this.user.currentUserInfo;
    return `${KEY}:building:${aamId}:${userId}`;
  }
}
