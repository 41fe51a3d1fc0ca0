import { createEnvironmentInjector, EnvironmentInjector, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { CachedListsOwner } from '../../core/session/cached-lists-owner';
import { setUpCore } from '../../core/session/session.testing';
import { CustomStorage } from '../../core/storage/custom-storage';
import { OpenOrders } from '../detail/open-orders';
import type { PhotoFields } from '../order/work-order-forms';
import type { UnsyncContentItem } from './unsync-content-item';
import { UnsyncQueue } from './unsync-queue';

describe('UnsyncQueue', () => {
  const item = (id: number, desc = '') => ({ id, desc }) as UnsyncContentItem;
  let storage: CustomStorage;
  let queue: UnsyncQueue;
  let events: string[];

  beforeEach(() => {
    setUpCore();
    storage = TestBed.inject(CustomStorage);
    queue = TestBed.inject(UnsyncQueue);
    events = [];
    queue.onUnsyncContentChange.subscribe(() => events.push('changed'));
    queue.syncDataCompleted$.subscribe(() => events.push('completed'));
  });

  it('tells a queue that was never stored from an empty one', async () => {
    await queue.remove(1);
    await queue.update(item(1));
    expect(await queue.read()).toBeUndefined();
    await queue.append(item(1));
    expect(events).toEqual([]);
    await queue.remove(1);
    expect(await queue.read()).toEqual([]);
    expect(events).toEqual(['completed', 'changed']);
  });

  it('doesn’t report its end while a detail is open', async () => {
    await queue.append(item(1));
    TestBed.inject(OpenOrders).add(signal(true));
    await queue.remove(1);
    expect(events).toEqual(['changed']);
  });

  it('takes the last user’s copy of an order along with its last change', async () => {
    vi.useFakeTimers({ toFake: ['Date'] });
    onTestFinished(() => void vi.useRealTimers());
    const owner = TestBed.inject(CachedListsOwner);
    await owner.changeTo('AAM1001');
    await storage.set('workorder:detail:7', {});
    const ofOrder = (id: number) => ({ ...item(id), workOrderId: 7 });
    for (const id of [1, 2]) await queue.append(ofOrder(id));
    await owner.changeTo('AAM1002');
    vi.advanceTimersByTime(1);
    await queue.remove(1);
    expect(await storage.get('workorder:detail:7')).toEqual({});
    await queue.remove(2);
    expect(await storage.get('workorder:detail:7')).toBeUndefined();
  });

  it('gives every change an id of its own, also after the clock was set back', async () => {
    await queue.append(item(5));
    await queue.append(item(5));
    await queue.append(item(2));
    expect(await queue.read()).toEqual([item(5), item(6), item(7)]);
  });

  it('makes changes that are asked for at the same time one after another', async () => {
    await Promise.all([queue.append(item(1)), queue.append(item(2))]);
    await Promise.all([queue.update(item(1, 'edited')), queue.remove(2), queue.append(item(3))]);
    expect(await queue.read()).toEqual([item(1, 'edited'), item(3)]);
  });

  describe('with photos', () => {
    const photo = (id: number) =>
      ({ id, params: { file: 'data:image/jpeg;base64,aGk=' } }) as unknown as UnsyncContentItem;
    const keys = async () => (await storage.keys())?.filter((key) => key.startsWith('photo:')) ?? [];

    it('keeps each outside the queue, for as long as its change', async () => {
      const { params } = await queue.append(photo(1));
      expect(await keys()).toEqual([(params as PhotoFields).file]);
      await queue.remove(1);
      expect(await keys()).toEqual([]);
    });

    it('leaves none behind when its change can’t be stored', async () => {
      const change = storage.change.bind(storage);
      vi.spyOn(storage, 'change').mockImplementation((key, edit) =>
        key === 'workorder:unsyncContent' ? Promise.reject(new Error('Full')) : change(key, edit),
      );
      await expect(queue.append(photo(1))).rejects.toThrow('Full');
      expect(await keys()).toEqual([]);
    });

    it('makes room with the photo first, and gives the id of what could not leave to nobody else', async () => {
      await queue.append(photo(5));
      const set = vi.spyOn(storage, 'set').mockRejectedValue(new Error('Full'));
      await queue.remove(5);
      expect(await keys()).toEqual([]);
      expect(await queue.read()).toEqual([]);
      set.mockRestore();

      // After a restart with the clock set back
      const later = createEnvironmentInjector([UnsyncQueue], TestBed.inject(EnvironmentInjector)).get(
        UnsyncQueue,
      );
      await later.append(item(5));
      expect(await later.read()).toEqual([item(6)]);
      expect(localStorage.getItem('goneChanges')).toBeNull();
    });
  });
});
