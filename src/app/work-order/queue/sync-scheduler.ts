import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { answerOf } from '../../core/requests/answer-of';
import type { ApiError } from '../../core/requests/api-error';
import { UserService } from '../../core/session/user.service';
import { getLocalItem } from '../../core/settings/local-item';
import { unlessAtIt } from '../../core/storage/window-lock';
import { Network } from '../../platform/network';
import { WorkOrderDialogs } from '../work-order-dialogs';
import { WorkOrderRequests } from '../work-order-requests';
import { requestOf } from './item-request';
import { countFailure, idle, isExhausted, nextState, type SenderEvent } from './sender-state';
import type { UnsyncContentItem } from './unsync-content-item';
import { UnsyncQueue } from './unsync-queue';

/** How the queue is sent. */
export interface SyncParams {
  /** Milliseconds between two looks at the queue. */
  readonly intervalTime: number;
  /** Milliseconds from a failure to the next attempt. */
  readonly retryDelayTime: number;
  /** Attempts allowed after the first one. */
  retryCount: number;
  /** Length of the queue from which on the user is warned. */
  maxCount: number;
  /** A change is on its way or waits for its next attempt. */
  isSync: boolean;
}

/** Held by the window that sends a change. */
const SENDING = 'workorder:sending';

type Failure = Pick<ApiError, 'message' | 'code'>;

/** A failure that the request wrapper has told the user about; it says no more than that. */
const settled: Failure = { message: 'Unknown Error', code: '0' };

/** Sends the queued changes in their order, one at a time, for as long as the app runs. */
@Service()
export class SyncScheduler {
  private readonly queue = inject(UnsyncQueue);
  private readonly requests = inject(WorkOrderRequests);
  private readonly dialogs = inject(WorkOrderDialogs);
  private readonly network = inject(Network);

  readonly syncParams: SyncParams = {
    intervalTime: 15_000,
    retryDelayTime: 15_000,
    retryCount: 5,
    maxCount: 100,
    isSync: false,
  };

  private state = idle;
  private retryTimer?: ReturnType<typeof setTimeout>;
  /** Sent or removed by the user. Such a change is never sent again, even if it could not be taken off the queue. */
  private readonly gone = new Set<number>();

  constructor() {
    const { retryCountSubject, maxCountSubject } = inject(UserService);
    retryCountSubject.subscribe((count) => (this.syncParams.retryCount = count));
    maxCountSubject.subscribe((count) => (this.syncParams.maxCount = count));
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
    this.gone.add(id);
    this.become({ type: 'removed', id });
    return this.queue.remove(id);
  }

  /** Sends one change, unless another one is busy or nobody is signed in. Rejects when no request can be made of it. */
  async handleSyncEvent(item: UnsyncContentItem): Promise<void> {
    // Asked last of all: two looks at the queue may have found the same head.
    if (this.state !== idle || !getLocalItem('access_token')) return;
    const request = requestOf(item, this.requests);
    this.become({ type: 'send', id: item.id });
    await this.handleSubscribe(item, request);
  }

  private initSyncScheduler(): void {
    setInterval(() => {
      if (this.network.online() && !this.syncParams.isSync) void this.handleUnsyncContent();
    }, this.syncParams.intervalTime);
  }

  private async handleSubscribe(item: UnsyncContentItem, request: Observable<unknown>): Promise<void> {
    const failure = await answerOf(request, settled).then(
      (answer) => (answer === settled ? settled : undefined),
      (error: ApiError) => error,
    );
    if (this.gone.has(item.id)) this.become({ type: 'ended' });
    else if (failure) await this.fail(item, failure);
    else await this.succeed(item);
  }

  private async succeed({ id }: UnsyncContentItem): Promise<void> {
    this.gone.add(id);
    this.become({ type: 'ended' });
    await this.queue.remove(id);
  }

  private async fail(item: UnsyncContentItem, failure: Failure): Promise<void> {
    const { failed, last } = countFailure(item, failure, this.syncParams.retryCount);
    if (!last && failure !== settled) {
      this.become({ type: 'failed' });
      return this.queue.update(failed);
    }
    // Free only once the count is stored: the next look at the queue would send the change once too often.
    await this.queue.update(failed);
    this.become({ type: 'ended' });
    if (last && !this.gone.has(item.id)) this.dialogs.showSyncFailure();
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
      void this.handleUnsyncContent();
    }, this.syncParams.retryDelayTime);
  }

  /** The head, past what is gone but still stored. A queue that can't be read is left alone until the next time. */
  private async nextToSend(): Promise<UnsyncContentItem | undefined> {
    const items = await this.queue
      .read()
      .catch((error: unknown) => void console.error('The queue of unsent changes could not be read', error));
    const head = items?.find(({ id }) => !this.gone.has(id));
    // A full device takes the shorter queue only once enough of it has been sent.
    if (head !== items?.[0]) void this.queue.remove(...this.gone);
    return head;
  }
}
