import { inject, Service } from '@angular/core';
import { defer, EMPTY, type Observable, switchMap } from 'rxjs';
import { answerOf } from '../../core/requests/answer-of';
import type { ApiError } from '../../core/requests/api-error';
import { UserService } from '../../core/session/user.service';
import { getLocalItem } from '../../core/settings/local-item';
import { StoredPhotos } from '../../core/storage/stored-photos';
import { unlessAtIt } from '../../core/storage/window-lock';
import { Network } from '../../platform/network';
import { WorkOrderRequests } from '../order/work-order-requests';
import { WorkOrderDialogs } from '../work-order-dialogs';
import { goneChanges } from './gone-changes';
import { requestOf } from './item-request';
import { LostAnswers } from './lost-answers';
import { countFailure, idle, isExhausted, nextState, type SenderEvent } from './sender-state';
import { photoOf, type UnsyncContentItem } from './unsync-content-item';
import { UnsyncQueue } from './unsync-queue';

/** How the queue is sent. */
export interface SyncParams {
  /** Milliseconds between two looks at the queue. */
  readonly intervalTime: number;
  /** Milliseconds from a failure to the next attempt. */
  readonly retryDelayTime: number;
  /** Attempts allowed after the first one. */
  readonly retryCount: number;
  /** Length of the queue from which on the user is warned. */
  readonly maxCount: number;
  /** A change is on its way or waits for its next attempt. */
  isSync: boolean;
}

/** The server sets both limits once somebody has signed in. */
const syncParams = ({ retryCountSubject, maxCountSubject }: UserService): SyncParams => ({
  intervalTime: 15_000,
  retryDelayTime: 15_000,
  get retryCount() {
    return retryCountSubject.value;
  },
  get maxCount() {
    return maxCountSubject.value;
  },
  isSync: false,
});

/** Held by the window that sends a change. */
const SENDING = 'workorder:sending';

/** Sends the queued changes in their order, one at a time, for as long as the app runs. */
@Service()
export class SyncScheduler {
  private readonly queue = inject(UnsyncQueue);
  private readonly photos = inject(StoredPhotos);
  private readonly requests = inject(WorkOrderRequests);
  private readonly lostAnswers = inject(LostAnswers);
  private readonly dialogs = inject(WorkOrderDialogs);
  private readonly network = inject(Network);

  readonly syncParams = syncParams(inject(UserService));

  private state = idle;
  private retryTimer?: ReturnType<typeof setTimeout>;

  constructor() {
    this.initSyncScheduler();
  }

  /** Sends the head unless it has used up its attempts. */
  handleUnsyncContent(): Promise<void> {
    return unlessAtIt(SENDING, async () => {
      const head = await this.nextToSend();
      if (head && !isExhausted(head, this.syncParams.retryCount)) {
        await this.dispatch(head, 'handleUnsyncContent');
      }
    });
  }

  /**
   * The user wants the head to be tried again; its count starts anew. Does nothing offline or during a send, and
   * resolves when the attempt is over.
   */
  async retryHead(): Promise<void> {
    if (!this.network.online()) return;
    await unlessAtIt(SENDING, async () => {
      const head = await this.nextToSend();
      if (head) await this.dispatch({ ...head, retryCount: 0 }, 'onRetryError');
    });
  }

  /** Takes a change off the queue, wherever it stands and whatever is being done with it. */
  removeUnsyncContentItem(id: number): Promise<void> {
    this.become({ type: 'removed', id });
    return this.queue.remove(id);
  }

  /** Sends one change, unless another one is busy or nobody is signed in. Rejects when no request can be made of it. */
  async handleSyncEvent(item: UnsyncContentItem): Promise<void> {
    // Asked last of all: two looks at the queue may have found the same head.
    if (this.state !== idle || !getLocalItem('access_token')) return;
    this.become({ type: 'send', id: item.id });
    const named = photoOf(item);
    const photo = named && (await this.photos.read(named));
    // A photo goes only with its change, which the app was too soon closed to take off the queue.
    if (named && !photo) return this.succeed(item);
    const request = requestOf(item, this.requests, photo);
    await this.handleSubscribe(item, this.once(item, request));
  }

  private initSyncScheduler(): void {
    setInterval(() => this.look(), this.syncParams.intervalTime);
  }

  /** Without a network the next look is soon enough. */
  private look(): void {
    if (this.network.online() && !this.syncParams.isSync) void this.handleUnsyncContent();
  }

  /** The request, unless the server has the change already or the user removes it meanwhile. */
  private once(item: UnsyncContentItem, request: Observable<unknown>): Observable<unknown> {
    const isNeeded = async () =>
      !(await this.lostAnswers.hasArrived(item)) && (await this.queue.has(item.id));
    return defer(isNeeded).pipe(switchMap((needed) => (needed ? request : EMPTY)));
  }

  private async handleSubscribe(item: UnsyncContentItem, request: Observable<unknown>): Promise<void> {
    const failure = await answerOf(request).then(
      () => undefined,
      (error: ApiError) => error,
    );
    await (failure ? this.fail(item, failure) : this.succeed(item));
  }

  private async succeed({ id }: UnsyncContentItem): Promise<void> {
    const removal = this.queue.remove(id);
    this.become({ type: 'ended' });
    await removal;
  }

  private async fail(item: UnsyncContentItem, failure: ApiError): Promise<void> {
    const { failed, last } = countFailure(item, failure, this.syncParams.retryCount);
    if (!last) this.become({ type: 'failed' });
    const isQueued = await this.queue.update(failed);
    if (!last) return;
    // Free only once the count is stored: the next look at the queue would send the change once too often.
    this.become({ type: 'ended' });
    if (isQueued) this.dialogs.showSyncFailure();
  }

  /** A change that can't even be sent keeps its place and its count; the reason shows on the unsynced-content page. */
  private async dispatch(
    item: UnsyncContentItem,
    reason: 'handleUnsyncContent' | 'onRetryError',
  ): Promise<void> {
    try {
      await this.handleSyncEvent(item);
    } catch (error) {
      this.become({ type: 'ended' });
      const { message } = error as Error;
      if (item[reason] !== message) await this.queue.update({ ...item, [reason]: message });
    }
  }

  private become(event: SenderEvent): void {
    const state = nextState(this.state, event);
    if (state === this.state) return;
    this.state = state;
    this.syncParams.isSync = state.phase !== 'idle';
    clearTimeout(this.retryTimer);
    if (state.phase !== 'waiting') return;
    this.retryTimer = setTimeout(() => {
      this.become({ type: 'retryDue' });
      this.look();
    }, this.syncParams.retryDelayTime);
  }

  /** A queue that can't be read is left alone until the next time. */
  private async nextToSend(): Promise<UnsyncContentItem | undefined> {
    const gone = goneChanges.ids();
    // A full device takes the shorter queue only once enough of it has been sent.
    if (gone.length) await this.queue.remove(...gone);
    const items = await this.queue
      .read()
      .catch((error: unknown) => void console.error('The queue of unsent changes could not be read', error));
    return items?.[0];
  }
}
