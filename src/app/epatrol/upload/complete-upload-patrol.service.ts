import { inject, Service } from '@angular/core';
import { debounceTime, filter, fromEvent, interval, merge } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { UserState } from '../../core/session/user-state';
import { UserService } from '../../core/session/user.service';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { Network } from '../../platform/network';
import { yearFirst } from '../patrol-texts';
import { KioskSession } from '../kiosk/kiosk-session';
import { PatrolStore } from '../patrol-store';
import { PatrolUploadService } from './patrol-upload.service';

/** From so many days on, a patrol has probably been forgotten: what it has is sent without waiting for a check-in. */
const LONG_PATROL = 5;

const HOUR = 3_600_000;

/**
 * Sends what patrols have left: after a sign-in, when the app is opened again, when the network returns, and every hour on
 * a device to which none of these happens.
 */
@Service()
export class CompleteUploadPatrolService {
  private readonly store = inject(PatrolStore);
  private readonly engine = inject(PatrolUploadService);
  private readonly kiosk = inject(KioskSession);

  /** A tag was read, which pauses and resumes the app: the next resume only clears the flag. */
  isPunchInNfc = false;

  constructor() {
    const user = inject(UserService);
    inject(AppLifecycle)
      .resumed.pipe(debounceTime(500))
      .subscribe(() => {
        if (this.isPunchInNfc) this.isPunchInNfc = false;
        else void this.completeUpload();
      });
    interval(HOUR).subscribe(() => void this.completeUpload());
    inject(Network).changes.subscribe((online) => {
      if (online) return void this.completeUpload();
      this.isPunchInNfc = false;
      this.engine.release();
    });
    // The session has ended, here or in another window.
    const tokenGone = fromEvent<StorageEvent>(window, 'storage').pipe(
      filter(({ key }) => (key === 'access_token' || key === null) && !user.isSignedIn()),
    );
    merge(inject(UserState).forgotten, tokenGone).subscribe(() => this.engine.release());
  }

  async completeUpload(): Promise<void> {
    if (!(await this.kiosk.isSignedIn())) return;
    const patrol = await this.store.get('onPatrol');
    if (patrol && Math.abs(dayjs().diff(yearFirst(patrol.startedTime), 'day')) >= LONG_PATROL)
      this.engine.checkInit();
    // Behind the run just started, if there is one.
    this.engine.autoUpload();
  }
}
