import { TestBed } from '@angular/core/testing';
import { lastValueFrom, of, Subject, throwError } from 'rxjs';
import { DeferLoadPreloadingStrategy } from './defer-load-preloading.strategy';
import { SpareTime } from './spare-time';

describe('DeferLoadPreloadingStrategy', () => {
  const idle: (() => void)[] = [];
  let firstPageShown: Subject<boolean>;
  let strategy: DeferLoadPreloadingStrategy;

  beforeEach(() => {
    firstPageShown = new Subject();
    const spareTime = { firstPageShown, requestOnIdle: (run: () => void) => idle.push(run) };
    TestBed.configureTestingModule({ providers: [{ provide: SpareTime, useValue: spareTime }] });
    strategy = TestBed.inject(DeferLoadPreloadingStrategy);
  });

  it('loads an undeferred group when the first page shows', () => {
    const load = vi.fn(() => of('group'));
    strategy.preload({}, load).subscribe();
    expect(load).not.toHaveBeenCalled();
    firstPageShown.next(true);
    expect(load).toHaveBeenCalledOnce();
  });

  it('goes on after a group that could not be fetched', async () => {
    const load = () => throwError(() => new Error('No network'));
    const loaded = lastValueFrom(strategy.preload({}, load), { defaultValue: 'next' });
    firstPageShown.next(true);
    firstPageShown.complete();
    await expect(loaded).resolves.toBe('next');
  });

  it('waits with a deferred group for an idle moment', () => {
    const load = vi.fn(() => of('group'));
    strategy.preload({ data: { deferLoad: true } }, load).subscribe();
    firstPageShown.next(true);
    expect(load).not.toHaveBeenCalled();
    idle.forEach((run) => run());
    expect(load).toHaveBeenCalledOnce();
  });
});
