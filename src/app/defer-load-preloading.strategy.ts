import { inject, Service } from '@angular/core';
import { type PreloadingStrategy, type Route } from '@angular/router';
import { catchError, defer, EMPTY, type Observable, switchMap } from 'rxjs';
import { SpareTime } from './spare-time';

/** Loads a screen group once the first page shows, or, when its route data holds `deferLoad`, in spare time after that. */
@Service()
export class DeferLoadPreloadingStrategy implements PreloadingStrategy {
  private readonly spareTime = inject(SpareTime);

  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    // A group that can't be had now is fetched when it is opened; a failure would end all preloading.
    const group = defer(load).pipe(catchError(() => EMPTY));
    if (!route.data?.['deferLoad']) return this.spareTime.firstPageShown.pipe(switchMap(() => group));
    this.spareTime.requestOnIdle(() => group.subscribe());
    return EMPTY;
  }
}
