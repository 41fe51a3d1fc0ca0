import { Service } from '@angular/core';
import { type PreloadingStrategy, type Route } from '@angular/router';
import { catchError, defer, EMPTY, type Observable } from 'rxjs';

const WITHOUT_IDLE_CALLBACK = 1000;

/** Loads a screen group at once, or, when its route data holds `deferLoad`, as soon as the web view is idle. */
@Service()
export class DeferLoadPreloadingStrategy implements PreloadingStrategy {
  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    // A group that can't be had now is fetched when it is opened; a failure would end all preloading.
    const group = defer(load).pipe(catchError(() => EMPTY));
    if (!route.data?.['deferLoad']) return group;
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => group.subscribe());
    else setTimeout(() => group.subscribe(), WITHOUT_IDLE_CALLBACK);
    return EMPTY;
  }
}
