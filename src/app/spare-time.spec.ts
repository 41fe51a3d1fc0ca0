import { PendingTasks } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { SpareTime } from './spare-time';

describe('SpareTime', () => {
  let spareTime: SpareTime;

  beforeEach(() => {
    vi.useFakeTimers();
    TestBed.configureTestingModule({ providers: [provideRouter([])] });
    spareTime = TestBed.inject(SpareTime);
  });
  afterEach(() => vi.useRealTimers());

  const navigate = () => TestBed.inject(Router).navigateByUrl('/');

  it('begins when the first page has its answers', async () => {
    const fetched = vi.fn();
    spareTime.requestOnIdle(fetched);
    await vi.advanceTimersByTimeAsync(60_000);
    expect(fetched).not.toHaveBeenCalled();

    const answered = TestBed.inject(PendingTasks).add();
    await navigate();
    await vi.advanceTimersByTimeAsync(5000);
    expect(fetched).not.toHaveBeenCalled();

    answered();
    await vi.advanceTimersByTimeAsync(1000);
    expect(fetched).toHaveBeenCalledOnce();
  });

  it('waits only so long for a slow server, and forgets what is taken back', async () => {
    const fetched = vi.fn();
    const takenBack = vi.fn();
    TestBed.inject(PendingTasks).add();
    spareTime.requestOnIdle(fetched);
    spareTime.cancelOnIdle(spareTime.requestOnIdle(takenBack));
    await navigate();
    await vi.advanceTimersByTimeAsync(20_000);
    expect(fetched).toHaveBeenCalledOnce();
    expect(takenBack).not.toHaveBeenCalled();
  });
});
