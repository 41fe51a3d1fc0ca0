import { PathLocationStrategy, PlatformLocation } from '@angular/common';
import { inject, Injector, Service } from '@angular/core';
import { Router } from '@angular/router';
import { askListeners, isLastPage, pressBack } from './phone-back';
import { WayBack } from './way-back';

/**
 * The back button of a browser, WeChat's too, does what Android's does in the phone app. The history holds one entry of
 * the app, whatever page it shows, and a second one before it: whoever comes to that one has pressed the button, and is
 * brought forward again.
 */
@Service({ autoProvided: false })
export class BrowserBack extends PathLocationStrategy {
  /** The router itself needs the addresses first. */
  private readonly injector = inject(Injector);
  private isInside = false;
  private isLeaving = false;

  constructor() {
    super(inject(PlatformLocation));
  }

  override pushState(...page: Parameters<PathLocationStrategy['pushState']>): void {
    this.replaceState(...page);
  }

  override onPopState(): void {
    // Browsers pass over an entry that was made before the user did anything
    addEventListener('click', () => this.enter(), true);
    addEventListener('popstate', ({ state }) => this.arrive(!!state?.isOutside));
  }

  private enter(): void {
    if (this.isInside) return;
    this.isInside = true;
    this.isLeaving = false;
    const { state } = history;
    history.replaceState({ isOutside: true }, '');
    // With nothing behind the app, whoever left it is still here, on the entry outside.
    history.pushState({ ...state, isOutside: false }, '');
  }

  private arrive(isOutside: boolean): void {
    if (isOutside && this.isLeaving) this.back();
    else if (isOutside) this.forward();
    else if (!this.isLeaving) askListeners(() => pressBack(() => this.leavePage()));
  }

  private leavePage(): void {
    if (!isLastPage(this.injector.get(Router).url)) return void this.injector.get(WayBack).go();
    this.isInside = false;
    this.isLeaving = true;
    this.back();
  }
}
