import { PathLocationStrategy, PlatformLocation } from '@angular/common';
import { inject, Injector, Service } from '@angular/core';
import type { BackButtonEvent } from '@ionic/core';
import { BackPresses } from './back-presses';

type Press = Parameters<BackButtonEvent['detail']['register']>[1];
type Page = Parameters<PathLocationStrategy['replaceState']>;

/** So often somebody can press before the page, or the browser, has heard of the first time. */
const LAST_PLACE = 5;

/**
 * Asks, in a browser, whoever would hear of Android's button: an open list, a sheet, the side menu. The one with the
 * highest priority gets the press, of several the last; it may pass it on, in the end to `page`.
 */
export function askListeners(page: Press): void {
  const listeners = [{ priority: 1, press: page }];
  const register = (priority: number, press: Press) => void listeners.push({ priority, press });
  document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
  listeners.sort((one, other) => one.priority - other.priority);
  const next = () => void listeners.pop()?.press(next);
  next();
}

/**
 * The back button of a browser, WeChat's too, does what Android's does in the phone app. The history holds several
 * entries of the app, all for the page that it shows: whoever comes to an earlier one has pressed the button.
 */
@Service({ autoProvided: false })
export class BrowserBack extends PathLocationStrategy {
  /** The router itself needs the addresses first. */
  private readonly injector = inject(Injector);
  private page?: Page;
  /** Among the app's entries. Each of them tells its own, also after a reload. */
  private place: number = history.state?.place ?? 0;
  private isLeaving = false;

  constructor() {
    super(inject(PlatformLocation));
  }

  override pushState(...page: Page): void {
    this.replaceState(...page);
  }

  override replaceState(...page: Page): void {
    const [state, ...address] = (this.page = page);
    super.replaceState({ ...state, place: this.place }, ...address);
  }

  override onPopState(): void {
    addEventListener('click', ({ isTrusted }) => isTrusted && this.addPlaces(), true);
    // A link to a part of its page leads to an entry without a state.
    addEventListener('popstate', ({ state }) => state && this.arrive(state.place));
  }

  /** Browsers pass over entries that are made while the user does nothing. */
  private addPlaces(): void {
    this.isLeaving = false;
    while (this.place < LAST_PLACE) history.pushState({ ...history.state, place: ++this.place }, '');
  }

  private arrive(place: number): void {
    const presses = this.place - place;
    this.place = place;
    // By way of the first one: nothing may lie behind it, and browsers don't go further than they can.
    if (this.isLeaving && presses > 0) return history.go(-place || -1);
    // The entry still holds the page that was shown when it was made.
    if (this.page) this.replaceState(...this.page);
    // Not after each press: a browser that is pressed again before it has gone forward stops all that is loading.
    if (presses > 0 && place < 2) history.go(LAST_PLACE - place);
    for (let press = 0; press < presses; press++)
      this.injector.get(BackPresses).press(() => this.leaveApp(), askListeners);
  }

  private leaveApp(): void {
    this.isLeaving = true;
    history.go(-this.place || -1);
  }
}
