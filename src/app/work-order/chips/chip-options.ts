import { inject, Service, signal, type WritableSignal } from '@angular/core';
import { defer, finalize, share, takeUntil } from 'rxjs';
import { InitDataService } from '../../core/pages/init-data.service';
import { answerOf } from '../../core/requests/answer-of';
import { UserService } from '../../core/session/user.service';
import { WorkOrderService } from '../work-order.service';
import type { FilterChip } from './filter-chip';
import { withBuildingsAndTypes } from './work-order-filters';

/** Brings what can be chosen in the filters. */
@Service()
export class ChipOptions {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly awaited = signal(false);
  /** One answer for all who wait for it. */
  private readonly buildings = defer(() => {
    this.awaited.set(true);
    return this.workOrders.getChipBuild();
  }).pipe(
    takeUntil(inject(InitDataService).userLeft),
    finalize(() => this.awaited.set(false)),
    share(),
  );

  readonly isLoading = this.awaited.asReadonly();

  /** Buildings and order types, both or neither. Rejects with the `ApiError`. */
  async load(chips: WritableSignal<readonly FilterChip[]>): Promise<void> {
    const buildings = await answerOf(this.buildings, []);
    chips.update((chips) => withBuildingsAndTypes(chips, buildings, this.user.activeCodeDesc));
  }

  /** The same for a page that nobody has asked for them yet; whether they came. */
  async loadAhead(chips: WritableSignal<readonly FilterChip[]>): Promise<boolean> {
    try {
      await this.load(chips);
      return true;
    } catch (error) {
      console.error('The filters keep their options', error);
      return false;
    }
  }
}
