import { inject, Service } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { type PreloadingStrategy, type Route, Router } from '@angular/router';
import {
  catchError,
  combineLatest,
  debounceTime,
  defer,
  EMPTY,
  filter,
  finalize,
  type Observable,
  switchMap,
  take,
} from 'rxjs';
import { RequestQueue } from './core/requests/request-queue';
import { Turns } from './core/requests/turns';
import { isRootAddress } from './core/session/start-address';
import { Runtime } from './platform/runtime';
import { SpareTime } from './spare-time';

/** Milliseconds: the next request of a sign-in, or the page after it, follows sooner. */
const gap = 500;

/**
 * Loads groups of screens once the first page shows, those whose route data hold `deferLoad` in spare time after that.
 * A browser has to fetch them: there they come one after another, `loadEarly` before the others, and none begins while the
 * user waits for an answer or a page. Those marked `afterSignIn` would only hold up whoever is still on the way in.
 */
@Service()
export class DeferLoadPreloadingStrategy implements PreloadingStrategy {
  private readonly spareTime = inject(SpareTime);
  private readonly isInstalled = inject(Runtime).native;
  private readonly navigation = toObservable(inject(Router).currentNavigation);
  private readonly isFree = combineLatest([inject(RequestQueue).isAwaited, this.navigation]).pipe(
    debounceTime(gap),
    filter(([isAwaited, navigation]) => !isAwaited && !navigation),
  );
  private readonly isSignedIn = this.navigation.pipe(
    filter((navigation) => !navigation && !isRootAddress()),
    take(1),
  );
  private readonly turns = new Turns(1);
  private readonly waiting = new Set<Route>();

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    // A group that can't be had now is fetched when it is opened; a failure would end all preloading.
    const group = defer(load).pipe(catchError(() => EMPTY));
    if (!this.isInstalled) this.enqueue(route, group);
    else if (route.data?.['deferLoad']) this.spareTime.idle().subscribe(() => group.subscribe());
    else return this.spareTime.firstPageShown.pipe(switchMap(() => group));
    return EMPTY;
  }

  /**
   * The stream of a group ends only with those that its child groups have been given. They stand in the same line, and
   * would wait for each other for ever: hence none is given the stream of its turn.
   */
  private enqueue(route: Route, group: Observable<unknown>): void {
    // After each navigation the router asks for all that isn't there yet.
    if (this.waiting.has(route)) return;
    this.waiting.add(route);
    const whenFree = this.spareTime.idle().pipe(
      switchMap(() => this.isFree),
      take(1),
    );
    const turn = this.turns.take(whenFree.pipe(switchMap(() => group)), () => rankOf(route));
    (route.data?.['afterSignIn'] ? this.isSignedIn.pipe(switchMap(() => turn)) : turn)
      .pipe(finalize(() => this.waiting.delete(route)))
      .subscribe();
  }
}

/** What isn't deferred belongs to the group that has just come. */
const rankOf = ({ data }: Route) => (!data?.['deferLoad'] ? 0 : data['loadEarly'] ? 1 : 2);
