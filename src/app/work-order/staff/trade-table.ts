import { effect, inject, Service, untracked } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { TradeDescription } from '../../core/session/descriptions';
import { UserService } from '../../core/session/user.service';
import { CustomStorage } from '../../core/storage/custom-storage';
import { WorkOrderService } from '../work-order.service';

const KEY = 'workorder:dropdown:tradecodes';

/** Gives the work-order screens the trade table of the sign-in, and keeps it for a start without a network. */
@Service()
export class TradeTable {
  private readonly workOrders = inject(WorkOrderService);
  private readonly storage = inject(CustomStorage);

  /** Fulfilled once there is a table, or none to be had: whoever needs a trade need not wait any longer. */
  readonly settled = this.takeKept().catch((error: unknown) => console.error('No trade table', error));

  constructor() {
    const user = inject(UserService);
    inject(TranslateService).onLangChange.subscribe(({ lang }) =>
      this.workOrders.setLocalTradeTypeTranslate(lang),
    );
    // After a start without a network the sign-in brings it later.
    effect(() => {
      const trades = user.allTradesDesc;
      if (trades.length) untracked(() => this.take(trades));
    });
  }

  private take(trades: readonly TradeDescription[]): void {
    this.show(trades);
    void this.storage.set(KEY, trades);
  }

  private async takeKept(): Promise<void> {
    if (this.workOrders.ChipTrades.length) return;
    const kept = await this.storage.get<TradeDescription[]>(KEY);
    if (kept && !this.workOrders.ChipTrades.length) this.show(kept);
  }

  private show(trades: readonly TradeDescription[]): void {
    this.workOrders.ChipTrades = trades;
    this.workOrders.setLocalTradeTypeTranslate();
  }
}
