import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { answerOf } from '../../core/requests/answer-of';
import { LatestRequest } from '../../core/requests/latest-request';
import type { DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { DefectTables } from '../records/defect-tables';

/**
 * The trade of the work order that is made of a report: the one that sees to this type of defect at the site, unless the
 * user chooses another. `app-trade-list` offers them.
 */
@Service({ autoProvided: false })
export class TradeChoice {
  private readonly requests = inject(DefectReportService);
  private readonly tables = inject(DefectTables);
  private readonly request = new LatestRequest();
  private readonly usual = signal<string | undefined>(undefined);
  /** By the user, in place of the usual one. */
  readonly chosen = signal<string | undefined>(undefined);
  /** What the user has confirmed before there was a trade. */
  private readonly confirmed = signal<((code: string) => void) | undefined>(undefined);

  /** Empty as long as the server has named none and the user has chosen none. */
  readonly code = computed(() => {
    const code = this.chosen() ?? this.usual();
    return this.tables.tradeData().some((trade) => trade.code === code) ? code : undefined;
  });
  /** The server is still to name one, and the user has chosen none. */
  readonly isComing = computed(() => this.request.busy() && !this.chosen());
  readonly isWaitedFor = computed(() => this.isComing() && !!this.confirmed());
  /** The user can't confirm before choosing one. */
  readonly isMissing = computed(() => !this.isComing() && !!this.confirmed());

  constructor() {
    inject(DestroyRef).onDestroy(() => this.giveUp());
  }

  /** Without an answer the user chooses. */
  async start({ defectType, buildingFloor }: DefectReport): Promise<void> {
    this.usual.set(undefined);
    this.reset();
    const trade = this.requests.getSelectTradeCode(defectType, buildingFloor.building.siteCode);
    const answer = await answerOf(this.request.ask(trade)).catch(() => undefined);
    this.usual.set(answer?.tradeCode);
    const goOn = this.confirmed();
    if (goOn) this.confirm(goOn);
  }

  /** Goes on with the trade as soon as there is one, unless the user chooses another meanwhile. */
  confirm(goOn: (code: string) => void): void {
    const code = this.code();
    this.confirmed.set(code ? undefined : goOn);
    if (code) goOn(code);
  }

  choose(code: string): void {
    this.giveUp();
    this.chosen.set(code);
  }

  /** Back to the one that the server has named. */
  reset(): void {
    this.giveUp();
    this.chosen.set(undefined);
  }

  /** What was confirmed no longer goes on by itself. */
  giveUp(): void {
    this.confirmed.set(undefined);
  }
}
