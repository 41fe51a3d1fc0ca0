import { inject, Service } from '@angular/core';
import {
  NavigationCancel,
  NavigationCancellationCode,
  NavigationEnd,
  NavigationError,
  Router,
} from '@angular/router';
import { filter, fromEvent } from 'rxjs';

/** Covers everything while the app starts or the user is signed out. The page brings it along, to stand before the app. */
@Service()
export class LoadingSign {
  private readonly element = document.getElementById('loading');

  constructor() {
    inject(Router)
      .events.pipe(
        filter(
          (event) =>
            event instanceof NavigationEnd ||
            event instanceof NavigationError ||
            // The guard has a question for the user.
            (event instanceof NavigationCancel && event.code === NavigationCancellationCode.GuardRejected),
        ),
      )
      .subscribe(() => this.toggle(false));
    // The browser's way back from a sign-out would show it for ever, over a page that nobody may see any more.
    fromEvent<PageTransitionEvent>(window, 'pageshow')
      .pipe(filter((event) => event.persisted && !this.element?.hidden))
      .subscribe(() => location.reload());
  }

  show(): void {
    this.toggle(true);
  }

  private toggle(shown: boolean): void {
    if (this.element) this.element.hidden = !shown;
  }
}
