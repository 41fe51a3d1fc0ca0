import { TestBed } from '@angular/core/testing';
import { getLocalItem } from '../settings/local-item';
import { holdTokens, setUpCore } from '../session/session.testing';
import { UserService } from '../session/user.service';
import type { UserProfile } from '../session/user-profile';

describe('a language chosen without a network', () => {
  const profile = {
    userId: 1,
    langPreference: 'en',
    operationCodeList: ['OVK_OP:rWO'],
  } as unknown as UserProfile;
  let core: ReturnType<typeof setUpCore>;
  let user: UserService;

  beforeEach(async () => {
    core = setUpCore();
    user = TestBed.inject(UserService);
    holdTokens(900);
    user.setUserProfile(profile);
    core.setOnline(false);
    for (const langPreference of ['sc', 'tc']) {
      const chosen = user.updateUserLangPreference({ langPreference });
      (await core.asked('langPreferenceUpdate')).error(new ProgressEvent('error'));
      await chosen;
    }
  });

  const load = async (answer: UserProfile) => {
    const loaded = user.loadAppUserProfile();
    (await core.asked('user/operation')).flush(answer);
    await loaded;
  };

  it('is sent when the network returns, before the profile is asked for', async () => {
    core.setOnline(true);
    const loaded = user.loadAppUserProfile();
    const sent = await core.asked('langPreferenceUpdate');
    expect(sent.request.body).toEqual({ langPreference: 'tc' });
    core.server.expectNone(({ url }) => url.endsWith('user/operation'));
    sent.flush(null);
    (await core.asked('user/operation')).flush({ ...profile, langPreference: 'tc' });
    await loaded;
    expect(getLocalItem('unsentLanguage')).toBeNull();
    core.server.verify();
  });

  it("beats the server's older one after an expired session", async () => {
    user.clearLocalToken();
    core.setOnline(true);
    core.server.verify();
    await load(profile);
    expect(user.currentUserInfo.langPreference).toBe('tc');
    expect((await core.asked('langPreferenceUpdate')).request.body).toEqual({ langPreference: 'tc' });
  });

  it('is nothing to the next user', async () => {
    user.clearLocalToken();
    await load({ ...profile, userId: 2 });
    expect(user.currentUserInfo.langPreference).toBe('en');
    expect(getLocalItem('unsentLanguage')).toBeNull();
    core.server.verify();
  });
});

it('of two languages chosen quickly, the last one is the last to reach the server', async () => {
  const core = setUpCore();
  const user = TestBed.inject(UserService);
  holdTokens(900);
  user.setUserProfile({ userId: 1, langPreference: 'en', operationCodeList: [] } as unknown as UserProfile);
  void user.updateUserLangPreference({ langPreference: 'tc' });
  const first = await core.asked('langPreferenceUpdate');
  const last = user.updateUserLangPreference({ langPreference: 'sc' });
  core.server.expectNone(({ url }) => url.endsWith('langPreferenceUpdate'));

  first.flush(null);
  const second = await core.asked('langPreferenceUpdate');
  expect(second.request.body).toEqual({ langPreference: 'sc' });
  second.flush(null);
  await last;
  expect(getLocalItem('unsentLanguage')).toBeNull();
  core.server.verify();
});
