import { computed, inject, Service, signal } from '@angular/core';
import {
  defer,
  EMPTY,
  filter,
  map,
  type Observable,
  of,
  ReplaySubject,
  retry,
  share,
  Subject,
  take,
  takeLast,
  takeUntil,
  takeWhile,
  tap,
  throwError,
  timer,
} from 'rxjs';
import { AppService } from '../../core/requests/app.service';
import { InitDataService } from '../../core/pages/init-data.service';
import { isOutage, isUnanswered, NoAnswer } from '../../core/requests/api-error';
import { firstOf, type Found, patience, Reach } from '../../core/requests/reach';
import { UserService } from '../../core/session/user.service';
import { CustomStorage } from '../../core/storage/custom-storage';
import { STAFF_ME } from '../../core/storage/shared-keys';
import type { StaffId } from '../order/work-order';
import { WorkOrderRequests } from '../order/work-order-requests';
import { nobody, staffIdAt, type StaffMe, type StaffMeInfo } from './staff-me-info';

/** Milliseconds after which a screen that needs the record asks for it again. */
const RETRY_DELAY = 15_000;

/** The record as it is stored: with the user whose it is, for the device may have changed hands. */
type StoredStaffMe = StaffMeInfo & { readonly aamId: string };

/** Finds out who the signed-in user is as staff, and keeps it for offline use. */
@Service()
export class StaffMeService {
  private readonly requests = inject(WorkOrderRequests);
  private readonly user = inject(UserService);
  private readonly storage = inject(CustomStorage);
  private readonly reach = inject(Reach);
  private readonly userLeft = inject(InitDataService).userLeft;

  private readonly held = signal<StaffMeInfo>(nobody);
  /** Whose record is held, by their `aamId`. */
  private readonly owner = signal<string | undefined>(undefined);

  /** The server, or this device, has told who the user is; they may be no staff at all. */
  readonly isKnown = computed(() => this.owner() === this.user.currentUserInfo.aamId);
  readonly staffMeInfo = computed(() => (this.isKnown() ? this.held() : nobody));
  readonly onMyTrades = new Subject<void>();

  /**
   * For all who ask while an answer is awaited, also after the stored record has come. Whoever leaves before that has still
   * asked for the next one.
   */
  private readonly found = defer(() => {
    const { aamId } = this.user.currentUserInfo;
    const answer = this.requests.getStaffMe().pipe(map(staffMeInfoOf));
    return this.reach
      .read(answer, () => this.stored(aamId))
      .pipe(
        takeUntil(this.userLeft),
        tap({
          next: (found) => this.take(found, aamId),
          error: (failure: unknown) => (this.isDue = isUnanswered(failure)),
        }),
      );
  }).pipe(share({ connector: () => new ReplaySubject(1), resetOnRefCountZero: false }));
  /** The server was out of reach: to be asked again when an answer can be had. */
  private isDue = false;

  /** Asks although the user is known, whose record may have changed since. Ends like a request. */
  readonly renewed: Observable<StaffMeInfo> = this.found.pipe(
    filter(({ isKept }) => !isKept),
    map(({ value }) => value),
  );
  /** Asks only when the user isn't known yet. Ends like a request. */
  readonly record: Observable<StaffMeInfo> = defer(() =>
    this.isKnown() ? of(this.staffMeInfo()) : this.found.pipe(map(({ value }) => value)),
  ).pipe(take(1));

  /** For a screen that needs the record for as long as it is open: what fails for a while is asked for again. */
  readonly untilKnown: Observable<unknown> = defer(() => (this.isKnown() ? EMPTY : this.found)).pipe(
    retry({
      delay: (failure) => (isOutage(failure) ? timer(RETRY_DELAY) : throwError(() => failure)),
    }),
    takeUntil(this.userLeft),
  );

  constructor() {
    this.userLeft.subscribe(() => {
      this.isDue = false;
      this.setMyTrade(nobody);
    });
    inject(AppService).networkChange$.subscribe((online) => {
      if (!online || !this.isDue) return;
      firstOf(this.found).catch((failure: unknown) =>
        console.error('The user is not known as staff', failure),
      );
    });
  }

  /**
   * Asks only when the user isn't known yet. Fails when the server refuses; out of reach, the stored record serves. False
   * when there is none either; whoever can do nothing without one is patient, and waits for a late answer.
   */
  async updateStaffMe({ isPatient = false } = {}): Promise<boolean> {
    if (this.isKnown()) return true;
    const known = firstOf(this.found).then(
      (found) => !!found,
      (failure: unknown) => {
        if (isUnanswered(failure)) return false;
        throw failure;
      },
    );
    return isPatient ? known : Promise.race([known, this.isSoonKnown(known)]);
  }

  /**
   * Who the user is at a site; undefined where they don't work. What is known may be old: only the server denies it. Ends
   * like a request.
   */
  idAt(siteCode: string): Observable<StaffId | undefined> {
    return defer(() => {
      const known = staffIdAt(siteCode, this.staffMeInfo());
      if (known !== undefined) return of(known);
      return this.found.pipe(
        map(({ value, isKept }) => ({ id: staffIdAt(siteCode, value), isKept })),
        takeWhile(({ id, isKept }) => isKept && id === undefined, true),
        takeLast(1),
        map(({ id, isKept }) => {
          if (isKept && id === undefined) throw outOfReach;
          return id;
        }),
        takeUntil(this.userLeft),
      );
    });
  }

  /** A late answer isn't waited for, unless a stored record takes its place. */
  private async isSoonKnown(known: Promise<boolean>): Promise<boolean> {
    await firstOf(timer(this.reach.inReach() ? patience : 0));
    return (await this.stored(this.user.currentUserInfo.aamId)) ? known : false;
  }

  private take({ value: info, isKept }: Found<StaffMeInfo>, aamId: string): void {
    this.isDue = isKept;
    // An answer that tells nothing new leaves the screens alone.
    const isNews = !this.isKnown() || JSON.stringify(info) !== JSON.stringify(this.staffMeInfo());
    if (isNews) this.setMyTrade(info, aamId);
    if (!isKept) void this.storage.set<StoredStaffMe>(STAFF_ME, { aamId, ...info });
  }

  private setMyTrade(info: StaffMeInfo, owner?: string): void {
    this.owner.set(owner);
    this.held.set(info);
    this.onMyTrades.next();
  }

  private async stored(aamId: string): Promise<StaffMeInfo | undefined> {
    const { aamId: owner, ...info } = (await this.storage.get<StoredStaffMe>(STAFF_ME)) ?? {
      ...nobody,
      aamId: '',
    };
    return owner && owner === aamId ? info : undefined;
  }
}

const outOfReach = new NoAnswer('The user is not known as staff');

function staffMeInfoOf({ staffNo, staff }: StaffMe): StaffMeInfo {
  if (!staff?.length) return nobody;
  return {
    staffNo,
    tradeCode: staff[0].tradeCode,
    staffId: staff.map(({ staffID }) => staffID),
    siteCode: staff.map(({ siteCode }) => siteCode),
    userIDs: staff.map(({ userID }) => userID),
  };
}
