import { LoginType } from '../settings/enumerations';
import { getLocalItem } from '../settings/local-item';
import { fetchFirstPage } from './first-page';
import type { UserService } from './user.service';

/** Longest that the first screen waits for a slow server when the device knows the user, in milliseconds. */
const patience = 8000;

/** Runs the one sign-in sequence that the start address and the last way of signing in call for. */
export function loginSequenceFactory(userService: UserService): () => Promise<boolean> {
  return () => {
    if (userService.isExternalLink) return userService.runExternalLoginSequence();
    if (new URLSearchParams(location.search).get('from') === 'wechat')
      return userService.runWechatEnvLoginSequence();
    fetchFirstPage(userService.isSignedIn());
    return orKnownUser(userService, storedSequence(userService));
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

function orKnownUser(userService: UserService, sequence: Promise<boolean>): Promise<boolean> {
  return new Promise((resolve) => {
    const waiting = setTimeout(() => {
      if (userService.isSignedIn() && userService.restoreUser()) resolve(true);
    }, patience);
    void sequence.then((signedIn) => {
      clearTimeout(waiting);
      resolve(signedIn);
    });
  });
}
