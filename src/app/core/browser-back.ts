import {
  type LocationChangeEvent,
  type LocationChangeListener,
  PathLocationStrategy,
  PlatformLocation,
} from '@angular/common';
import { inject, Injector, Service } from '@angular/core';
import { Router } from '@angular/router';
import { Runtime } from '../platform/runtime';
import { pressBack } from './phone-back';
import { isExternalAddress } from './session/start-address';
import { WayBack } from './way-back';

/** What the history holds of an entry. */
interface Entry {
  /** The router's. */
  readonly navigationId?: number;
  /** Whoever comes here is leaving the app. */
  readonly isOutside?: boolean;
}

/**
 * The back button of a browser, WeChat's too, does what Android's does in the phone app. The browser tells of it only
 * when it has gone back: where the page stays, it has to come forward again.
 */
@Service({ autoProvided: false })
export class BrowserBack extends PathLocationStrategy {
  private readonly runtime = inject(Runtime);
  /** The router itself needs the addresses first. */
  private readonly injector = inject(Injector);

  constructor() {
    super(inject(PlatformLocation));
  }

  override onPopState(follow: LocationChangeListener): void {
    if (isExternalAddress()) addEventListener('click', () => this.stayBefore(), { once: true });
    super.onPopState((event) => {
      if (this.runtime.native || event.type !== 'popstate' || !this.isTaken(event)) follow(event);
    });
  }

  private isTaken({ state }: LocationChangeEvent): boolean {
    const { navigationId, isOutside } = (state ?? {}) as Entry;
    if (navigationId === this.injector.get(Router).lastSuccessfulNavigation()?.id) return true;
    let isLeft = false;
    pressBack(() => (isLeft = true));
    if (isLeft && isOutside) this.back();
    else if (!isLeft && !this.injector.get(WayBack).isUnderWay) this.forward();
    return !isLeft || !!isOutside;
  }

  /** Whoever comes by a public link has nothing of the app behind them: nobody would tell of the button. */
  private stayBefore(): void {
    const { state } = history;
    history.replaceState({ isOutside: true } satisfies Entry, '');
    history.pushState(state, '');
  }
}
