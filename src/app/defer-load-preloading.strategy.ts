import { Service } from '@angular/core';
import { type PreloadingStrategy, type Route } from '@angular/router';
import { EMPTY, type Observable } from 'rxjs';

const WITHOUT_IDLE_CALLBACK = 1000;

/** Loads a screen group at once, or, when its route data holds `deferLoad`, as soon as the web view is idle. */
@Service()
export class DeferLoadPreloadingStrategy implements PreloadingStrategy {
  preload(route: Route, load: () => Observable<unknown>): Observable<unknown> {
    if (!route.data?.['deferLoad']) return load();
    if ('requestIdleCallback' in globalThis) requestIdleCallback(() => load().subscribe());
    else setTimeout(() => load().subscribe(), WITHOUT_IDLE_CALLBACK);
    return EMPTY;
  }
}
