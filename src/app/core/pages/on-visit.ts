import { DestroyRef, inject } from '@angular/core';
import { Router } from '@angular/router';
import { type Observable, Subscription } from 'rxjs';
import { InitDataService } from './init-data.service';
import { holdsAny, type PermissionCode } from '../permission/permission';
import { UnfinishedWork } from '../session/unfinished-work';
import { UserState } from '../session/user-state';

/** Streams, each with what the page does on its events. */
type Followed<Events extends unknown[]> = {
  readonly [Index in keyof Events]: readonly [Observable<Events[Index]>, (event: Events[Index]) => unknown];
};

export interface Visits<Events extends unknown[]> {
  /** The page is visited at every address that contains one of these; so it is, too, while a page below it is shown. */
  readonly address: string | readonly string[];
  /** At these addresses only, whatever their query. */
  readonly exact?: boolean;
  /** Whoever lacks it gets the page that says so, and nothing of the visit happens. */
  readonly right?: PermissionCode;
  /** What the user does here needs no session, and its end waits until they have left. */
  readonly outlivesSession?: boolean;
  /** Sets the page up; also when the user opens it while it is shown. */
  readonly enter: () => unknown;
  /** From the entry on, until the user leaves. */
  readonly follow?: Followed<Events>;
  /** Once for each visit, at the latest when the page is destroyed. */
  readonly leave?: () => unknown;
}

/**
 * What a page does each time the user comes to it, for pages stay alive behind others. To be called while the page is
 * created. A second page for the same address takes the visits over.
 */
export function onVisit<Events extends unknown[] = []>(visits: Visits<Events>): void {
  const { address, exact, right, outlivesSession, enter, follow = [], leave } = visits;
  const router = inject(Router);
  const user = inject(UserState);
  const work = inject(UnfinishedWork);
  let visit: Subscription | undefined;

  const end = () => {
    if (!visit) return;
    visit.unsubscribe();
    visit = undefined;
    leave?.();
  };
  const begin = () => {
    if (right !== undefined && !holdsAny(user.codes(), right)) {
      end();
      return void router.navigateByUrl('/admin/generalError/noAccessToPages', { replaceUrl: true });
    }
    visit?.unsubscribe();
    const current = (visit = new Subscription());
    if (outlivesSession) current.add(work.begin());
    enter();
    for (const [events, act] of follow) current.add(events.subscribe(act));
  };
  const registration = inject(InitDataService).onInit(address, begin, end, exact);
  registration.add(end);
  inject(DestroyRef).onDestroy(() => registration.unsubscribe());
}
