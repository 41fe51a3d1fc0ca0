import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { defer, forkJoin, from, map, type Observable, of } from 'rxjs';
import { UserService } from '../../../core/session/user.service';
import { StaffMeService } from '../../../work-order/staff/staff-me.service';
import { tradeText } from '../../../work-order/staff/trade-codes';
import { WorkOrderNotificationService } from '../../work-order-notification.service';
import { buildingsCard, type NotificationCardData, tradesCard } from './notification-card';

interface Choices {
  /** The buildings last. */
  readonly cards: readonly NotificationCardData[];
  readonly ownTrade?: string;
}

/** What the user may choose among, with what they have chosen ticked. */
@Service({ autoProvided: false })
export class NotificationChoices {
  private readonly requests = inject(WorkOrderNotificationService);
  private readonly staffMe = inject(StaffMeService);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserService);

  readonly isMgr = this.requests.choosesTrades();

  /** A sign-in may have brought none. */
  private readonly trades = defer(() => {
    const { allTradesDesc } = this.user;
    return allTradesDesc.length ? of(allTradesDesc) : from(this.user.getAllChipTradesDesc());
  }).pipe(
    map((trades) =>
      trades.map(({ code, localizations }) => ({
        code,
        name: tradeText(localizations, this.translate.currentLang()) ?? code,
      })),
    ),
  );

  load(): Observable<Choices> {
    return forkJoin({
      config: this.requests.getUserWorkOrderNotificationConfig(),
      buildings: this.requests.getAllPmsBuildings('OVK_OP:rWO'),
      sites: this.requests.getMyPmsSite(),
      trades: this.isMgr ? this.trades : of([]),
      ownTrade: this.isMgr
        ? of(undefined)
        : this.staffMe.record.pipe(map(({ tradeCode }) => tradeCode || undefined)),
    }).pipe(
      map(({ config, buildings, sites, trades, ownTrade }) => {
        const cards = [buildingsCard(config, buildings, sites)];
        return { ownTrade, cards: this.isMgr ? [tradesCard(config, trades), ...cards] : cards };
      }),
    );
  }
}
