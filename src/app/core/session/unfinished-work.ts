import { inject, Service } from '@angular/core';
import { NavigationCancel, NavigationEnd, NavigationError, Router } from '@angular/router';
import { filter, take } from 'rxjs';

/**
 * What the user is in the middle of and can finish without a session: a report that the device keeps, the checklist of a
 * check-in. A sign-out would take it away, so whatever leads to one waits here.
 */
@Service()
export class UnfinishedWork {
  private readonly router = inject(Router);
  private readonly pieces = new Set<object>();
  private waiting?: () => void;

  get isUnderWay(): boolean {
    return this.pieces.size > 0;
  }

  /** Answers what ends it. The page that opens next may go on with it. */
  begin(): () => void {
    const piece = {};
    this.pieces.add(piece);
    const end = () => {
      this.pieces.delete(piece);
      this.goOn();
    };
    return () => setTimeout(() => (this.router.currentNavigation() ? this.afterNavigation(end) : end()));
  }

  /** At once when there is none. Of several that wait only the last one comes. */
  whenOver(act: () => void): void {
    this.waiting = act;
    this.goOn();
  }

  private goOn(): void {
    if (this.isUnderWay) return;
    const act = this.waiting;
    this.waiting = undefined;
    act?.();
  }

  private afterNavigation(act: () => void): void {
    const ends = [NavigationEnd, NavigationCancel, NavigationError];
    this.router.events
      .pipe(
        filter((event) => ends.some((end) => event instanceof end)),
        take(1),
      )
      .subscribe(() => setTimeout(act));
  }
}
