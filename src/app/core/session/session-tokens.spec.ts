import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { answerOf } from '../requests/answer-of';
import { isUnanswered } from '../requests/api-error';
import { HttpOauth } from '../requests/http-oauth';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { SessionTokens } from './session-tokens';
import { holdTokens, setUpCore } from './session.testing';
import { UserService } from './user.service';

const fresh = { access_token: 'fresh', expires_in: 900 };

describe('a token whose time has run out', () => {
  let core: ReturnType<typeof setUpCore>;
  let tokens: SessionTokens;

  beforeEach(() => {
    core = setUpCore();
    vi.spyOn(console, 'error').mockReturnValue();
    TestBed.inject(UserService);
    tokens = TestBed.inject(SessionTokens);
    holdTokens(-1);
  });

  afterEach(() => vi.restoreAllMocks());

  const order = () => answerOf(TestBed.inject(HttpOauth).get(`${environment.OVK_URL}order`));

  it('counts for nothing while the server can be asked', () => {
    expect(tokens.accepted()).toBe(false);
    core.setOnline(false);
    expect(tokens.accepted()).toBe(true);
  });

  it('is renewed when the network returns, before any other request goes out', async () => {
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    const answer = order();
    core.server.expectNone(`${environment.OVK_URL}order`);
    core.server.expectOne(`${environment.OAUTH_URL}/token`).flush(fresh);
    const { request } = await core.asked('order');
    expect(request.headers.get('Authorization')).toBe('Bearer fresh');
    void answer;
  });

  it('is renewed on the return even if nobody has asked for it meanwhile', () => {
    holdTokens(900);
    core.setOnline(false);
    holdTokens(-1);
    core.setOnline(true);
    core.server.expectOne(`${environment.OAUTH_URL}/token`).flush(fresh);
    expect(getLocalItem('access_token')).toBe('fresh');
  });

  it('is never sent: without its renewal a request counts as unanswered', async () => {
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    const answer = order().catch((failure: unknown) => failure);
    core.server.expectOne(`${environment.OAUTH_URL}/token`).error(new ProgressEvent('error'));
    expect(isUnanswered(await answer)).toBe(true);
    core.server.expectNone(`${environment.OVK_URL}order`);
  });

  it('stays when the renewal gets no answer, and the next request tries again', async () => {
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    core.server.expectOne(`${environment.OAUTH_URL}/token`).error(new ProgressEvent('error'));
    await vi.waitFor(() => expect(console.error).toHaveBeenCalled());
    expect(tokens.accepted()).toBe(true);
    expect(TestBed.inject(CustomDialogService).options.isOpen).toBe(false);
    await Promise.resolve();
    void order();
    (await core.asked('/token')).flush(fresh);
    await core.asked('order');
  });

  it.each([
    [null, true],
    ['true', false],
  ])('with the kiosk mode %s a refused renewal shows a dialog: %s', async (kioskMode, shown) => {
    setLocalItem('ePatrol:kioskMode', kioskMode);
    core.setOnline(false);
    tokens.accepted();
    core.setOnline(true);
    core.server
      .expectOne(`${environment.OAUTH_URL}/token`)
      .flush({ error: 'invalid_grant' }, { status: 400, statusText: 'No' });
    const { options } = TestBed.inject(CustomDialogService);
    expect(options.isOpen).toBe(shown);
    options.primaryBtn.onClick?.();
    expect(getLocalItem('access_token')).toBe(shown ? null : 'held');
  });
});
