import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { CustomStorage } from '../../core/storage/custom-storage';
import type { UnsyncContentItem } from './unsync-content-item';
import { UnsyncQueue } from './unsync-queue';

describe('UnsyncQueue', () => {
  const item = (id: number, desc = '') => ({ id, desc }) as UnsyncContentItem;
  let queue: UnsyncQueue;
  let events: string[];

  beforeEach(async () => {
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    await TestBed.inject(CustomStorage).clear();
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
    queue.isEntryDetail = true;
    await queue.remove(1);
    expect(events).toEqual(['changed']);
  });

  it('gives every change an id of its own, also after the clock was set back', async () => {
    await queue.append(item(5));
    await queue.append(item(5));
    await queue.append(item(2));
    expect(await queue.read()).toEqual([item(5), item(6), item(7)]);
  });

  it('makes changes that are asked for at the same time one after another', async () => {
    await Promise.all([
      queue.append(item(1)),
      queue.append(item(2)),
      queue.update(item(1, 'edited')),
      queue.remove(2),
      queue.append(item(3)),
    ]);
    expect(await queue.read()).toEqual([item(1, 'edited'), item(3)]);
  });
});
