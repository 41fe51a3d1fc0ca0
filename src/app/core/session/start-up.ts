import { firstOf, type Reach } from '../requests/reach';
import { LoginType } from '../settings/enumerations';
import { getLocalItem } from '../settings/local-item';
import { fetchFirstPage } from './first-page';
import { isSessionRefused } from './refused-session';
import type { UserService } from './user.service';

/** Runs the one sign-in sequence that the start address and the last way of signing in call for. */
export function loginSequenceFactory(userService: UserService, reach: Reach): () => Promise<boolean> {
  return () => {
    if (userService.isExternalLink) return userService.runExternalLoginSequence();
    if (new URLSearchParams(location.search).get('from') === 'wechat')
      return userService.runWechatEnvLoginSequence();
    fetchFirstPage(userService.isSignedIn());
    return orKnownUser(reach, userService, storedSequence(userService));
  };
}

/** The sequence for tokens that the device holds. */
export function storedSequence(
  user: Pick<UserService, 'initNonADLoginSequence' | 'runInitialLoginSequence'>,
): Promise<boolean> {
  return getLocalItem('loginType') === LoginType.Mobile
    ? user.initNonADLoginSequence()
    : user.runInitialLoginSequence();
}

/**
 * A user whom the device knows waits for no server: the app opens as without a network, and the sign-in goes on. Whom the
 * server has refused before waits for its next word, unless a patrol runs; who is refused meanwhile has heard it.
 */
async function orKnownUser(reach: Reach, user: UserService, sequence: Promise<boolean>): Promise<boolean> {
  const wasRefused = isSessionRefused();
  const known = async () => {
    if (isSessionRefused() && !(await user.hasRunningPatrol())) return wasRefused ? undefined : false;
    return (user.isSignedIn() && user.restoreUser()) || undefined;
  };
  const found = await firstOf(reach.orKept(sequence, known));
  return !!found?.value;
}
