import { TestBed } from '@angular/core/testing';
import { Subject, type Subscription } from 'rxjs';
import { setUpCore } from '../session/session.testing';
import { NoAnswer } from './api-error';
import { Reach } from './reach';

describe('Reach', () => {
  let core: ReturnType<typeof setUpCore>;
  let reach: Reach;
  let shown: string[];
  let reading: Subscription;

  /** Notes "kept" and "new" values, a failure, and the end. */
  const read = (kept?: string) => {
    const answer = new Subject<string>();
    const notes = (shown = [] as string[]);
    reading = reach
      .read(answer, async () => kept)
      .subscribe({
        next: ({ value, isKept }) => notes.push(`${isKept ? 'kept' : 'new'}: ${value}`),
        error: (failure: { message: string }) => notes.push(`failed: ${failure.message}`),
        complete: () => notes.push('end'),
      });
    return answer;
  };
  const wait = (seconds: number) => vi.advanceTimersByTimeAsync(seconds * 1000);

  beforeEach(() => {
    vi.useFakeTimers();
    core = setUpCore();
    reach = TestBed.inject(Reach);
  });

  afterEach(() => {
    reading.unsubscribe();
    vi.useRealTimers();
  });

  it('leaves an answer alone that comes in time', async () => {
    const answer = read('list');
    await wait(3);
    answer.next('fresh');
    answer.complete();
    await wait(60);
    expect([shown, reach.inReach()]).toEqual([['new: fresh', 'end'], true]);
  });

  it('shows after seconds what was kept, and the late answer when it comes', async () => {
    const answer = read('list');
    await wait(5);
    expect([shown, reach.inReach()]).toEqual([['kept: list'], false]);
    const list = shown;
    // Nobody waits again for a server that is known to be silent.
    read('order');
    await wait(0);
    expect(shown).toEqual(['kept: order']);
    reading.unsubscribe();
    // Another answer says nothing about the list that still stands there as it was kept.
    reach.heard();
    expect(reach.inReach()).toBe(false);
    read('order');
    await wait(0);
    expect(shown).toEqual(['kept: order']);
    reading.unsubscribe();
    reach.heard();
    answer.next('fresh');
    answer.complete();
    expect([list, reach.inReach()]).toEqual([['kept: list', 'new: fresh', 'end'], true]);
  });

  it('tells of a lost network only when nobody has answered for long', async () => {
    read('list');
    await wait(9);
    expect([shown, reach.isLost()]).toEqual([['kept: list'], false]);
    reach.heard();
    await wait(9);
    expect(reach.isLost()).toBe(false);
    await wait(2);
    expect(reach.isLost()).toBe(true);
    reach.heard();
    expect([reach.isLost(), reach.inReach()]).toEqual([false, false]);
    await wait(9);
    // Nobody could answer over the network that has just returned.
    core.setOnline(false);
    expect(reach.isLost()).toBe(true);
    core.setOnline(true);
    await wait(9);
    expect(reach.isLost()).toBe(false);
    reading.unsubscribe();
    await wait(60);
    expect(reach.isLost()).toBe(false);
  });

  it('tells of a lost network at once when a request has failed, until somebody answers', async () => {
    read('list').error(new NoAnswer('gone'));
    await wait(0);
    expect([shown, reach.isLost()]).toEqual([['kept: list', 'end'], true]);
    reach.heard();
    expect(reach.isLost()).toBe(false);
  });

  it.each([
    ['no answer at all', new NoAnswer('gone'), ['kept: list', 'end']],
    ['a server out of order', { status: 503, message: 'broken' }, ['kept: list', 'end']],
    ['a refusal', { status: 403, message: 'not yours' }, ['kept: list', 'failed: not yours']],
  ])('after what was kept, %s ends in %o', async (_, failure, expected) => {
    const answer = read('list');
    await wait(5);
    answer.error(failure);
    await wait(0);
    expect(shown).toEqual(expected);
  });

  it.each([
    ['list', new NoAnswer('gone'), ['kept: list', 'end']],
    [undefined, new NoAnswer('gone'), ['failed: gone']],
    ['list', { status: 503, message: 'broken' }, ['failed: broken']],
  ])('with %s kept, an early failure %o ends in %o', async (kept, failure, expected) => {
    read(kept).error(failure);
    await wait(60);
    expect(shown).toEqual(expected);
  });

  it('waits on where nothing was kept', async () => {
    const answer = read();
    await wait(20);
    expect([shown, reach.inReach()]).toEqual([[], true]);
    answer.next('fresh');
    expect(shown).toEqual(['new: fresh']);
  });

  it('asks nobody on a device without a network, whose return ends the silence', async () => {
    core.setOnline(false);
    expect(read('list').observed).toBe(false);
    await wait(0);
    expect([shown, reach.inReach()]).toEqual([['kept: list', 'end'], false]);
    core.setOnline(true);
    expect(reach.inReach()).toBe(true);
  });
});
