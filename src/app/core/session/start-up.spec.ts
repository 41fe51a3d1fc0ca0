import { TestBed } from '@angular/core/testing';
import { Reach } from '../requests/reach';
import { setLocalItem } from '../settings/local-item';
import { refuseSession } from './refused-session';
import { holdTokens } from './session.testing';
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

  it.each([
    ['opens after seconds with the user whom the device knows', 'never', false, true],
    ['waits on for the server, which has refused the session', 'before', false, undefined],
    ['opens for a patrol that runs, whatever the server has said', 'before', true, true],
    ['asks whom the server refuses meanwhile to sign in', 'meanwhile', false, false],
  ])('without an answer %s', async (_, refused, isOnPatrol, expected) => {
    vi.useFakeTimers();
    localStorage.clear();
    setLocalItem('loginType', 'ad');
    holdTokens(900);
    if (refused === 'before') refuseSession();
    const user = {
      runInitialLoginSequence: () => new Promise(() => undefined),
      isSignedIn: () => true,
      restoreUser: () => true,
      hasRunningPatrol: async () => isOnPatrol,
    };
    let opened: boolean | undefined;
    void start(user).then((isOpen) => (opened = isOpen));
    if (refused === 'meanwhile') refuseSession();
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    expect(opened).toBe(expected);
  });
});
