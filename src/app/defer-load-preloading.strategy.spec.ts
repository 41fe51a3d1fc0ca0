import { firstValueFrom, lastValueFrom, of, throwError } from 'rxjs';
import { DeferLoadPreloadingStrategy } from './defer-load-preloading.strategy';

describe('DeferLoadPreloadingStrategy', () => {
  const strategy = new DeferLoadPreloadingStrategy();

  afterEach(() => vi.unstubAllGlobals());

  it('loads an undeferred group at once', async () => {
    const load = vi.fn(() => of('group'));
    await expect(firstValueFrom(strategy.preload({}, load))).resolves.toBe('group');
  });

  it('goes on after a group that could not be fetched', async () => {
    const load = () => throwError(() => new Error('No network'));
    await expect(lastValueFrom(strategy.preload({}, load), { defaultValue: 'next' })).resolves.toBe('next');
  });

  it('waits with a deferred group for an idle moment', () => {
    const idle: (() => void)[] = [];
    vi.stubGlobal('requestIdleCallback', (run: () => void) => idle.push(run));
    const load = vi.fn(() => of('group'));
    strategy.preload({ data: { deferLoad: true } }, load).subscribe();
    expect(load).not.toHaveBeenCalled();
    idle.forEach((run) => run());
    expect(load).toHaveBeenCalledOnce();
  });
});
