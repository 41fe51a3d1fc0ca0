import { computed, inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import {
  catchError,
  concat,
  defaultIfEmpty,
  defer,
  EMPTY,
  forkJoin,
  from,
  ignoreElements,
  map,
  merge,
  type Observable,
  of,
  switchMap,
  tap,
} from 'rxjs';
import type { TradeDescription } from '../../core/session/descriptions';
import { UserService } from '../../core/session/user.service';
import { getLocalItem, setLocalItem } from '../../core/settings/local-item';
import { StaffMeService } from '../../work-order/staff/staff-me.service';
import { tradeText } from '../../work-order/staff/trade-codes';
import {
  type PmsBuilding,
  type WorkOrderNotificationConfig,
  WorkOrderNotificationService,
} from '../work-order-notification.service';
import { isOutdated, notifiedBuildings } from './notified-buildings';

/** The login page and the settings write it, too: both open a banner that was closed. */
const BANNER = 'showWorkOrderBanner';

const missing = (failure: unknown) => {
  console.error('The notifications lack a name', failure);
  return EMPTY;
};

const NOTHING: WorkOrderNotificationConfig = { tradeCodes: [], pmsBuildingIds: [] };

/** Of which new work orders the user hears, as the banner of the home page tells it. */
@Service({ autoProvided: false })
export class WorkOrderNotice {
  private readonly requests = inject(WorkOrderNotificationService);
  private readonly user = inject(UserService);
  private readonly staffMe = inject(StaffMeService);
  private readonly translate = inject(TranslateService);

  private readonly buildings = signal<readonly PmsBuilding[]>([]);
  private readonly config = signal(NOTHING);
  /** For a user whose sign-in has brought none. */
  private readonly trades = signal<readonly TradeDescription[]>([]);

  /** The user wants to see it. */
  private readonly isWanted = signal(false);
  /** Hidden until there is something to tell. */
  readonly isOpen = computed(() => this.isWanted() && this.config() !== NOTHING);
  readonly tradeNames = computed(() =>
    this.config()
      .tradeCodes.map((code) => this.tradeName(code))
      .join(', '),
  );
  readonly hasBuildings = computed(() => this.config().pmsBuildingIds.length > 0);
  readonly sites = computed(() => notifiedBuildings(this.config(), this.buildings()));

  /** A trade that nobody has named is told by its code. */
  tradeName(code: string): string {
    const { allTradesDesc } = this.user;
    const trades = allTradesDesc.length ? allTradesDesc : this.trades();
    const trade = trades.find((each) => each.code === code);
    return tradeText(trade?.localizations, this.translate.currentLang()) || code;
  }

  /** What the configuration speaks of. Each is asked for until it is there, once. */
  private readonly lookUps: readonly Observable<unknown>[] = [
    defer(() => {
      if (this.user.allTradesDesc.length || this.trades().length) return EMPTY;
      return from(this.user.getAllChipTradesDesc()).pipe(tap((trades) => this.trades.set(trades)));
    }),
    defer(() => (this.buildings().length ? EMPTY : this.askForBuildings())),
  ];

  /** The user's configuration, or the server's default in place of one that doesn't fit them any more. */
  readonly load = concat(
    merge(...this.lookUps.map((lookUp) => lookUp.pipe(ignoreElements(), catchError(missing)))),
    defer(() => forkJoin([this.requests.getUserWorkOrderNotificationConfig(), this.neededTrade()])).pipe(
      switchMap(([config, trade]) =>
        isOutdated(config, this.buildings(), trade) ? this.renewed(config) : of(config),
      ),
      tap((config) => this.config.set(config)),
    ),
  );

  /** The page may know buildings and trade for days: the user's choice can be newer, and isn't given up unasked. */
  private renewed(config: WorkOrderNotificationConfig): Observable<WorkOrderNotificationConfig> {
    return forkJoin([this.askForBuildings(), this.neededTrade(this.staffMe.renewed)]).pipe(
      switchMap(([buildings, trade]) =>
        isOutdated(config, buildings, trade)
          ? this.requests.createUserWorkOrderNotificationConfig()
          : of(config),
      ),
    );
  }

  private askForBuildings(): Observable<PmsBuilding[]> {
    return this.requests
      .getAllPmsBuildings('OVK_OP:rWO')
      .pipe(tap((buildings) => this.buildings.set(buildings)));
  }

  /** None for who chooses among trades. Of somebody who is no staff nothing is asked. */
  private neededTrade(record = this.staffMe.record): Observable<string | undefined> {
    if (this.requests.choosesTrades()) return of(undefined);
    return record.pipe(
      map(({ tradeCode }) => tradeCode || undefined),
      catchError(() => EMPTY),
      defaultIfEmpty(undefined),
    );
  }

  show(isOpen: boolean): void {
    this.isWanted.set(isOpen);
    setLocalItem(BANNER, isOpen);
  }

  /** As the user has left it, on this visit or an earlier one. */
  restore(): void {
    this.isWanted.set((getLocalItem(BANNER) ?? 'true') === 'true');
  }

  /** Another user comes. */
  forget(): void {
    this.config.set(NOTHING);
    this.buildings.set([]);
  }
}
