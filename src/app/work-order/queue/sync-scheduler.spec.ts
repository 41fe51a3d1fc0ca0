/*
 * Runs the scheduler with the real queue on fake timers, against a slow storage and requests that
 * stay open until a test answers them. A test puts changes into the storage, lets time pass up to
 * a look at the queue, answers the latest request and then compares what was sent with what is
 * still stored. Session, network and retry limit are switched through localStorage, a signal and a
 * subject, which are set anew before each test.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject, defer, Subject } from 'rxjs';
import { UserService } from '../../core/session/user.service';
import { WorkOrderActionType } from '../../core/settings/enumerations';
import { CustomStorage } from '../../core/storage/custom-storage';
import { KeyedLock } from '../../core/storage/keyed-lock';
import { Network } from '../../platform/network';
import { WorkOrderRequests } from '../order/work-order-requests';
import { WorkOrderDialogs } from '../work-order-dialogs';
import { SyncScheduler } from './sync-scheduler';
import type { UnsyncContentItem } from './unsync-content-item';
import { UnsyncQueue } from './unsync-queue';

/**
 * Both the time between two looks and the delay before a retry, which are equal in syncParams.
 */
const PERIOD = 15_000;
const failure = { code: '99999', message: 'System error', description: '' };

/** The key-value database with writes that take their time, as on a phone. */
class SlowStorage {
  private readonly lock = new KeyedLock();
  value?: unknown;
  broken = false;

  async get(key: string): Promise<unknown> {
    // A copy, so that an edit of what was read shows in the storage only after it has been
    // written.
    return key === 'workorder:unsyncContent' ? structuredClone(this.value) : undefined;
  }

  change(key: string, edit: (stored: unknown) => unknown): Promise<unknown> {
    // Reading, editing and the delayed write share one run of the lock; otherwise two overlapping
    // changes could start from the same list and the later write would undo the earlier.
    return this.lock.run(key, async () => {
      const changed = await edit(await this.get(key));
      await new Promise((resolve) => setTimeout(resolve, 5));
      // Fails after the edit has run but before the value is replaced, so the old queue stays as
      // it was.
      if (this.broken) throw new Error('Disk full');
      return (this.value = changed);
    });
  }
}

describe('SyncScheduler', () => {
  let scheduler: SyncScheduler;
  let queue: UnsyncQueue;
  let storage: SlowStorage;
  /** Requests that were sent and have no answer yet, with the id of their order. */
  let sent: { order: number; answer: Subject<unknown> }[];
  /** The order that is read before a remark is sent. */
  let order: Subject<unknown>;
  const showSyncFailure = vi.fn();
  const retryCountSubject = new BehaviorSubject(5);
  const online = signal(true);

  const item = (id: number, fields: Partial<UnsyncContentItem> = {}) =>
    ({
      id,
      workOrderId: id,
      actionType: WorkOrderActionType.Arrived,
      params: {},
      retryCount: 0,
      ...fields,
    }) as UnsyncContentItem;
  const items = () => storage.value as UnsyncContentItem[];
  const pass = (time: number) => vi.advanceTimersByTimeAsync(time);
  // The order ids of all requests so far, answered or not. As items use their own id for the
  // order, this is also the sequence of changes sent.
  const orders = () => sent.map(({ order }) => order);

  async function answer(end: 'ok' | 'fails' | { code: string }): Promise<void> {
    const request = sent.at(-1)!.answer;
    if (end === 'ok') request.next(null);
    else request.error(end === 'fails' ? failure : end);
    request.complete();
    // Enough for a few writes of 5 ms one after the other, yet far from the next look.
    await pass(20);
  }

  function start(): void {
    const send = (order: number) =>
      defer(() => {
        const request = { order, answer: new Subject<unknown>() };
        sent.push(request);
        return request.answer;
      });
    TestBed.configureTestingModule({
      providers: [
        { provide: CustomStorage, useValue: storage },
        { provide: Network, useValue: { online } },
        { provide: UserService, useValue: { retryCountSubject, maxCountSubject: new BehaviorSubject(100) } },
        { provide: WorkOrderDialogs, useValue: { showSyncFailure } },
        {
          provide: WorkOrderRequests,
          useValue: {
            updateWorkOrder: send,
            // Gets no order id, so a remark that is sent shows up as 0.
            addRemark: () => send(0),
            uploadAttachment: send,
            getWorkOrderDetail: () => order,
          },
        },
      ],
    });
    queue = TestBed.inject(UnsyncQueue);
    // Creating the scheduler starts its interval, so the fake timers have to be in place before
    // this.
    scheduler = TestBed.inject(SyncScheduler);
  }

  beforeEach(() => {
    vi.useFakeTimers();
    showSyncFailure.mockClear();
    localStorage.clear();
    localStorage.setItem('access_token', 'token');
    online.set(true);
    retryCountSubject.next(5);
    sent = [];
    storage = new SlowStorage();
    order = new Subject();
    start();
  });

  afterEach(() => vi.useRealTimers());

  it('sends one change at each look at the queue, in their order', async () => {
    storage.value = [item(1), item(2)];
    await pass(PERIOD);
    expect(orders()).toEqual([1]);
    await pass(3 * PERIOD);
    expect(orders()).toEqual([1]);
    await answer('ok');
    expect(items().map(({ id }) => id)).toEqual([2]);
    // The end of one change does not start the next one; that waits for a look at the queue.
    expect(orders()).toEqual([1]);
    await pass(PERIOD);
    expect(orders()).toEqual([1, 2]);
  });

  // With a limit of 5 the sixth failure finds a count of 5, is the last and stores 6, which is
  // over the limit. With 0 the first failure is already the last and stores 1.
  it.each([5, 0])(
    'with %i retries sends a failing change once more than that, then waits for the user',
    async (limit) => {
      retryCountSubject.next(limit);
      storage.value = [item(1), item(2)];
      await pass(PERIOD);
      for (let retry = 0; retry < limit; retry++) {
        await answer('fails');
        expect(scheduler.syncParams.isSync).toBe(true);
        // Together with the 20 ms in answer this makes 14,990 ms since the failure, just short of
        // the retry; the next 30 ms go past it.
        await pass(PERIOD - 30);
        expect(sent).toHaveLength(retry + 1);
        await pass(30);
        expect(sent).toHaveLength(retry + 2);
      }
      expect(showSyncFailure).not.toHaveBeenCalled();
      await answer('fails');
      await pass(10 * PERIOD);
      expect(orders()).toEqual(Array(limit + 1).fill(1));
      expect(showSyncFailure).toHaveBeenCalledOnce();
      expect(items()[0]).toMatchObject({ retryCount: limit + 1, errorMsg: 'Error: System error (99999)' });
      expect(scheduler.syncParams.isSync).toBe(false);
    },
  );

  it('retries an exhausted change when the user asks for it, then goes on to the next', async () => {
    storage.value = [item(1, { retryCount: 6 }), item(2)];
    void scheduler.retryHead();
    // The second call comes while the first is at work and must not send the change twice.
    void scheduler.retryHead();
    await pass(0);
    expect(orders()).toEqual([1]);
    await answer('fails');
    // The attempt started from 0 and not from 6, so the change has its full number of retries
    // again.
    expect(items()[0].retryCount).toBe(1);
    await pass(PERIOD);
    await answer('ok');
    await pass(PERIOD);
    expect(orders()).toEqual([1, 1, 2]);
  });

  it('keeps the time of a retry when another change is removed', async () => {
    storage.value = [item(1), item(2), item(3)];
    await pass(PERIOD);
    await answer('fails');
    await pass(PERIOD / 2);
    void scheduler.removeUnsyncContentItem(2);
    // Now 15,020 ms have passed since the failure. Had the removal started the delay anew, the
    // retry would be due only 7,500 ms later.
    await pass(PERIOD / 2);
    expect(orders()).toEqual([1, 1]);
  });

  it('cancels the retry of a change that is removed meanwhile', async () => {
    storage.value = [item(1), item(2)];
    await pass(PERIOD);
    await answer('fails');
    const removal = scheduler.removeUnsyncContentItem(1);
    // Checked before the removal is awaited: the state changes at once, while the storage still
    // has to write.
    expect(scheduler.syncParams.isSync).toBe(false);
    await pass(PERIOD);
    await removal;
    expect(orders()).toEqual([1, 2]);
  });

  it.each(['ok', 'fails'] as const)(
    'lets nothing else out while a removed change is on its way, and ignores that it %s',
    async (end) => {
      // With a count of 5 a failure would be the last one and open the dialog, if the change were
      // still in the queue.
      storage.value = [item(1, { retryCount: 5 }), item(2)];
      await pass(PERIOD);
      void scheduler.removeUnsyncContentItem(1);
      await pass(3 * PERIOD);
      expect(scheduler.syncParams.isSync).toBe(true);
      expect(orders()).toEqual([1]);
      const changed = vi.fn();
      queue.onUnsyncContentChange.subscribe(changed);
      await answer(end);
      expect(changed).not.toHaveBeenCalled();
      expect(showSyncFailure).not.toHaveBeenCalled();
      expect(items()).toEqual([item(2)]);
      await pass(PERIOD);
      expect(orders()).toEqual([1, 2]);
    },
  );

  it.each(['10000', '10003', '20010'])(
    'counts no end of a session (%s), and goes on after the next sign-in',
    async (code) => {
      // One counted failure would exhaust this change, so a second request proves that the count
      // was left alone.
      storage.value = [item(1, { retryCount: 5 })];
      await pass(PERIOD);
      await answer({ code });
      localStorage.removeItem('access_token');
      await pass(5 * PERIOD);
      expect(items()).toEqual([item(1, { retryCount: 5 })]);
      localStorage.setItem('access_token', 'next');
      await pass(PERIOD);
      expect(orders()).toEqual([1, 1]);
      expect(showSyncFailure).not.toHaveBeenCalled();
    },
  );

  it('lets a repeat wait for the network, uncounted', async () => {
    storage.value = [item(1)];
    await pass(PERIOD);
    await answer('fails');
    online.set(false);
    // The retry falls due in this time, finds no network and leaves the change to the regular
    // looks, which do nothing either until the network is back.
    await pass(20 * PERIOD);
    expect(orders()).toEqual([1]);
    online.set(true);
    await pass(PERIOD);
    expect(orders()).toEqual([1, 1]);
    expect(items()[0].retryCount).toBe(1);
  });

  it('does not send what the user removes while its order is being read', async () => {
    storage.value = [item(1, { actionType: WorkOrderActionType.AddedRemark }), item(2)];
    await pass(PERIOD);
    // The attempt is now waiting for the order, which is the moment the removal has to hit.
    expect(order.observed).toBe(true);
    void scheduler.removeUnsyncContentItem(1);
    await pass(20);
    order.next({});
    order.complete();
    await pass(PERIOD);
    // A remark that went out after all would stand here as 0 before the 2.
    expect(orders()).toEqual([2]);
  });

  it.each([
    ['sends a photo that an earlier version has kept in the queue itself', 'data:,photo', [1]],
    ['drops a change whose photo has gone: only what was sent or removed loses it', 'photo:gone', []],
  ])('%s', async (_, file, expected) => {
    storage.value = [item(1, { actionType: WorkOrderActionType.UploadedImage, params: { file } })];
    await pass(PERIOD + 20);
    order.next({});
    await pass(20);
    expect(orders()).toEqual(expected);
    // A photo that was sent stays queued, as its request has no answer yet; the dropped one leaves
    // the queue without any request.
    expect(items()).toHaveLength(expected.length);
  });

  it('neither sends nor counts without a session or a network', async () => {
    storage.value = [item(1)];
    localStorage.removeItem('access_token');
    await pass(3 * PERIOD);
    localStorage.setItem('access_token', 'token');
    online.set(false);
    await pass(3 * PERIOD);
    expect(sent).toEqual([]);
    expect(items()).toEqual([item(1)]);
    online.set(true);
    await pass(PERIOD);
    expect(orders()).toEqual([1]);
  });

  it('keeps a change that can not be sent, with the reason', async () => {
    storage.value = [item(1, { actionType: WorkOrderActionType.Reported })];
    const changed = vi.fn();
    queue.onUnsyncContentChange.subscribe(changed);
    await pass(3 * PERIOD);
    expect(items()[0]).toMatchObject({ retryCount: 0, handleUnsyncContent: 'No request sends "REPORTED"' });
    // Three looks fail with the same message, but it is stored only when it differs from the one
    // the change already has.
    expect(changed).toHaveBeenCalledOnce();
    expect(scheduler.syncParams.isSync).toBe(false);
  });

  it('never sends again what the server has, though a full device keeps it in the queue', async () => {
    storage.value = [item(1), item(2), item(3)];
    await pass(PERIOD);
    storage.broken = true;
    await answer('ok');
    await pass(PERIOD);
    await answer('ok');
    expect(items()).toHaveLength(3);
    localStorage.removeItem('access_token');
    // Without a token the looks still try to take the sent changes off, but send nothing. The
    // failed tries add no id twice.
    await pass(10 * PERIOD);
    localStorage.setItem('access_token', 'token');
    expect(localStorage.getItem('goneChanges')).toBe('[1,2]');

    TestBed.resetTestingModule();
    // The interval of the first scheduler would otherwise go on and send from the same storage
    // beside the new one.
    vi.clearAllTimers();
    start();
    await pass(PERIOD + 20);
    // The list of requests outlives the restart: 1 and 2 are from before it, and only 3 was sent
    // after it.
    expect(orders()).toEqual([1, 2, 3]);
    storage.broken = false;
    await answer('ok');
    // The first write that succeeds takes off all three, not just the change that was answered.
    expect(items()).toEqual([]);
  });

  it('loses no change that is queued while another one leaves', async () => {
    storage.value = [item(1)];
    await pass(PERIOD);
    sent[0].answer.next(null);
    // Both are queued before the removal of the first change is written. An edit based on an older
    // list would bring back 1 or lose 2 or 3.
    const appended = [queue.append(item(2)), queue.append(item(3))];
    // The writes wait for fake time, so awaiting the appends before this would hang.
    await pass(50);
    await Promise.all(appended);
    expect(items().map(({ id }) => id)).toEqual([2, 3]);
  });
});
