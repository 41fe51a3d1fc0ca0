import { computed, inject, Service, signal } from '@angular/core';
import {
  catchError,
  connect,
  defer,
  EMPTY,
  endWith,
  filter,
  finalize,
  from,
  map,
  merge,
  type Observable,
  type ObservableInput,
  startWith,
  Subject,
  switchMap,
  takeUntil,
  tap,
  throwIfEmpty,
  timer,
} from 'rxjs';
import { Network } from '../../platform/network';
import { isOutage, isUnanswered, noConnection } from './api-error';

/** Milliseconds that the user waits for an answer before what the device has kept stands in for it. */
export const patience = 4000;

/** Milliseconds without an answer from anybody after which it isn't only late. */
const longestSilence = 10_000;

/** What was asked for: as it is now, or as this device has kept it. */
export interface Found<T> {
  readonly value: T;
  readonly isKept: boolean;
}

/**
 * Whether anybody answers. In a lift or a basement a phone calls itself connected and reaches nobody: whatever this device
 * has kept then stands there as without a network, until an answer comes after all.
 */
@Service()
export class Reach {
  private readonly network = inject(Network);
  private readonly isSilent = signal(false);
  /** How many answers are still awaited whose place is taken by what was kept. */
  private readonly standIns = signal(0);
  private readonly isUnheard = signal(false);

  /** Whenever the server or the identity service has answered, no matter what. */
  readonly answers = new Subject<void>();
  readonly inReach = computed(() => this.network.online() && !this.isSilent() && !this.standIns());
  /** What the user is told: requests have failed, or nobody has answered for long. */
  readonly isLost = computed(() => !this.network.online() || this.isUnheard());

  constructor() {
    this.network.changes.subscribe(() => this.isSilent.set(false));
    merge(this.network.changes, this.answers).subscribe(() => this.isUnheard.set(false));
  }

  heard(): void {
    this.isSilent.set(false);
    this.answers.next();
  }

  /** The answer to a request; before a late one, or in place of none, what the device has kept, if there is any. */
  read<T>(request: Observable<T>, readKept: () => Promise<T | undefined>): Observable<Found<T>> {
    return defer(() => this.orKept(this.network.online() ? this.listened(request) : noConnection, readKept));
  }

  /** The same for whatever else the user has to wait for. */
  orKept<T>(awaited: ObservableInput<T>, readKept: () => Promise<T | undefined>): Observable<Found<T>> {
    return defer(() => {
      let standsIn = false;
      const kept = defer(readKept).pipe(
        filter((value) => value !== undefined),
        map((value) => ({ value, isKept: true })),
        tap(() => {
          if (!standsIn) this.standIns.update((count) => count + 1);
          standsIn = true;
          this.isSilent.set(true);
        }),
      );
      const answer = from(awaited).pipe(
        map((value) => ({ value, isKept: false })),
        catchError((failure: unknown) => {
          if (!standsIn && isUnanswered(failure)) {
            return kept.pipe(
              tap(() => this.isUnheard.set(true)),
              throwIfEmpty(() => failure),
            );
          }
          if (!standsIn || !isOutage(failure)) throw failure;
          this.isSilent.set(true);
          this.isUnheard.set(true);
          return EMPTY;
        }),
      );
      // Nobody waits again while something else that was kept already stands in for a late answer.
      const wait = timer(this.isSilent() || this.standIns() ? 0 : patience);
      return answer.pipe(
        connect((found) =>
          merge(
            found,
            wait.pipe(
              switchMap(() => kept),
              takeUntil(found.pipe(endWith(undefined))),
            ),
          ),
        ),
        finalize(() => standsIn && this.standIns.update((count) => count - 1)),
      );
    });
  }

  /** While it is awaited, any answer tells that the network is there. */
  private listened<T>(request: Observable<T>): Observable<T> {
    return defer(() => {
      const silence = merge(this.network.changes, this.answers).pipe(
        startWith(undefined),
        switchMap(() => timer(longestSilence)),
      );
      const listening = silence.subscribe(() => this.isUnheard.set(true));
      return request.pipe(finalize(() => listening.unsubscribe()));
    });
  }
}

/** Done with the first value, or with the end; what comes later is the stream's own matter. */
export const firstOf = <T>(stream: Observable<T>): Promise<T | undefined> =>
  new Promise((resolve, reject) => {
    stream.subscribe({ next: resolve, error: reject, complete: () => resolve(undefined) });
  });
