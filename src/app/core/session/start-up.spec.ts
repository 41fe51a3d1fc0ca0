import { TestBed } from '@angular/core/testing';
import { Reach } from '../requests/reach';
import { setLocalItem } from '../settings/local-item';
import { loginSequenceFactory } from './start-up';
import type { UserService } from './user.service';

describe('the sign-in sequence of a start', () => {
  const start = (user: object) => loginSequenceFactory(user as UserService, TestBed.inject(Reach))();

  afterEach(() => history.replaceState(null, '', '/'));

  it.each([
    ['/external/defectReport?from=wechat', 'mobile', 'runExternalLoginSequence'],
    ['/?from=wechat&no=91230001', 'mobile', 'runWechatEnvLoginSequence'],
    ['/admin/communication', 'mobile', 'initNonADLoginSequence'],
    ['/admin/communication', 'ad', 'runInitialLoginSequence'],
    ['/', null, 'runInitialLoginSequence'],
  ])('at %s after a sign-in by %s is %s', async (address, loginType, expected) => {
    history.replaceState(null, '', address);
    setLocalItem('loginType', loginType);
    const run: string[] = [];
    const sequence = (name: string) => async () => run.push(name) > 0;
    const user = {
      isSignedIn: () => true,
      isExternalLink: address.includes('/external'),
      runExternalLoginSequence: sequence('runExternalLoginSequence'),
      runWechatEnvLoginSequence: sequence('runWechatEnvLoginSequence'),
      initNonADLoginSequence: sequence('initNonADLoginSequence'),
      runInitialLoginSequence: sequence('runInitialLoginSequence'),
    };
    await start(user);
    expect(run).toEqual([expected]);
  });

  it('opens after seconds with the user whom the device knows, when nobody answers', async () => {
    vi.useFakeTimers();
    setLocalItem('loginType', 'ad');
    const user = {
      runInitialLoginSequence: () => new Promise(() => undefined),
      isSignedIn: () => true,
      restoreUser: () => true,
    };
    const started = start(user);
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect(await started).toBe(true);
  });
});
