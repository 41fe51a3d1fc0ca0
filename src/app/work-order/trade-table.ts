import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { answerOf } from '../core/requests/answer-of';
import type { TradeDescription } from '../core/session/descriptions';
import { CustomStorage } from '../core/storage/custom-storage';
import { Network } from '../platform/network';
import { WorkOrderService } from './work-order.service';

const KEY = 'workorder:dropdown:tradecodes';

/** Brings the trade table up to date for the work-order screens, and keeps it for offline use. */
@Service()
export class TradeTable {
  private readonly workOrders = inject(WorkOrderService);
  private readonly storage = inject(CustomStorage);
  private readonly network = inject(Network);

  /** Fulfilled once the last load has ended, well or not: whoever needs a trade need not wait any longer. */
  settled: Promise<void> = Promise.resolve();

  constructor() {
    inject(TranslateService).onLangChange.subscribe(({ lang }) =>
      this.workOrders.setLocalTradeTypeTranslate(lang),
    );
  }

  load(): void {
    this.settled = this.renew()
      .catch((error: unknown) => console.error('The trade table stays as it was', error))
      .then(() => this.workOrders.setLocalTradeTypeTranslate());
  }

  private async renew(): Promise<void> {
    if (!this.network.online()) {
      this.workOrders.ChipTrades = (await this.storage.get<TradeDescription[]>(KEY)) ?? [];
      return;
    }
    const trades = await answerOf(this.workOrders.getAllCodeDescriptions({ codeKey: 'TradeType' }));
    if (!trades) return;
    this.workOrders.ChipTrades = trades;
    await this.storage.set(KEY, trades);
  }
}
