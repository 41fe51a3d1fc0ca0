import { inject, Service, type WritableSignal } from '@angular/core';
import { defer, share, takeUntil } from 'rxjs';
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
  /** One answer for all who wait for it. */
  private readonly buildings = defer(() => this.workOrders.getChipBuild()).pipe(
    takeUntil(inject(InitDataService).userLeft),
    share(),
  );

  /** Buildings and order types, both or neither; whether they came. */
  async load(chips: WritableSignal<readonly FilterChip[]>): Promise<boolean> {
    try {
      const buildings = await answerOf(this.buildings, []);
      chips.update((chips) => withBuildingsAndTypes(chips, buildings, this.user.activeCodeDesc));
      return true;
    } catch (error) {
      console.error('The filters keep their options', error);
      return false;
    }
  }
}
