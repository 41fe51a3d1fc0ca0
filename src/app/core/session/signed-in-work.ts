import { inject, injectAsync, onIdle, Service } from '@angular/core';
import { BehaviorSubject, type Observable } from 'rxjs';
import { answerOf } from '../requests/answer-of';
import { Api } from '../requests/api';
import { LoginType } from '../settings/enumerations';
import { getLocalItem } from '../settings/local-item';
import { AfterLoginService } from './after-login.service';
import { SessionTokens } from './session-tokens';

/** What starts once somebody is signed in. No screen waits for it. */
@Service()
export class SignedInWork {
  private readonly api = inject(Api);
  private readonly tokens = inject(SessionTokens);
  private readonly afterLogin = inject(AfterLoginService);
  /** The first page goes before all that it doesn't show. A tapped notification, which push brings, may be that page. */
  private readonly spareTime = onIdle();
  private readonly patrol = injectAsync(() =>
    import('../../epatrol/epatrol.service').then((m) => m.EpatrolService),
  );
  private readonly patrolUpload = injectAsync(() =>
    import('../../epatrol/upload/complete-upload-patrol.service').then((m) => m.CompleteUploadPatrolService),
  );
  private readonly workOrders = injectAsync(() =>
    import('../../work-order/work-order.service').then((m) => m.WorkOrderService),
  );

  /** How often the queue of offline changes tries one change, and from how many changes on it warns. */
  readonly retryCountSubject = new BehaviorSubject(5);
  readonly maxCountSubject = new BehaviorSubject(100);

  completedLoginIn(): void {
    this.afterLogin.init();
    this.tokens.startRefreshing();
    void this.spareTime.then(() => {
      this.getIndexDBRetryCount();
      void this.upsertLoginTime();
      this.careForPatrols();
      // Its queue is sent from its creation on; in WeChat, only the pages of the work orders would create it.
      void this.inBackground(this.workOrders);
    });
  }

  private careForPatrols(): void {
    void this.inBackground(async () => (await this.patrol()).initDownloadOrUpdate());
    void this.inBackground(async () => (await this.patrolUpload()).completeUpload());
  }

  getIndexDBRetryCount(): void {
    const read = (request: Observable<{ value: string }>, into: BehaviorSubject<number>) =>
      this.inBackground(async () => {
        const value = Number.parseInt((await answerOf(request))?.value ?? '', 10);
        if (value >= 0) into.next(value);
      });
    void read(this.afterLogin.getIndexDBRetryCount(), this.retryCountSubject);
    void read(this.afterLogin.getIndexDBWOMaxCount(), this.maxCountSubject);
  }

  upsertLoginTime(): Promise<void> {
    const way = getLocalItem('loginType') === LoginType.Wechat ? 'WECHAT' : 'APP';
    const request = this.api.post(`user/upsertUserLastLoginTime/${way}`, undefined, {}, { background: true });
    return this.inBackground(() => answerOf(request));
  }

  private async inBackground(work: () => Promise<unknown>): Promise<void> {
    await work().catch((failure: unknown) => console.error(failure));
  }
}
