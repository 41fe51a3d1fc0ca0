import { TestBed } from '@angular/core/testing';
import { environment } from '../../../environments/environment';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { OpenRecords } from '../pages/open-records';
import { holdTokens, setUpCore } from '../session/session.testing';
import { getLocalItem, setLocalItem } from '../settings/local-item';
import { CustomStorage } from '../storage/custom-storage';
import { answerOf } from './answer-of';
import { isOutage, isUnanswered } from './api-error';
import { HttpOauth } from './http-oauth';

const api = (path: string) => environment.OVK_URL + path;

describe('HttpOauth', () => {
  let core: ReturnType<typeof setUpCore>;
  let http: HttpOauth;
  let dialogs: CustomDialogService;

  beforeEach(() => {
    core = setUpCore();
    http = TestBed.inject(HttpOauth);
    dialogs = TestBed.inject(CustomDialogService);
    vi.spyOn(core.router, 'navigate');
  });

  afterEach(() => core.server.verify());

  /** How a request ends whose answer is a failure with this code. */
  const endOf = async (
    code: string,
    { handles10005 = false, status = 400, traceId = 'trace/1', background = false } = {},
  ) => {
    const request = http.get(api('orders'), {}, handles10005, { background });
    const end = answerOf(request, 'settled').catch((error: unknown) => error);
    core.server.expectOne(api('orders')).flush({ code, traceId }, { status, statusText: 'No' });
    return end;
  };

  it('tells the API who asks', async () => {
    setLocalItem('uuid', 'phone-1');
    holdTokens(900);
    void answerOf(
      http.get(api('orders'), { headers: { Accept: 'text/plain' } }, false, { params: { page: 2 } }),
    );
    const { request } = core.server.expectOne(`${api('orders')}?page=2`);
    expect(request.headers.get('Authorization')).toBe('Bearer held');
    expect(request.headers.get('x-app-version')).toBe(environment.appVersion.slice(1));
    expect(request.headers.get('x-device-id')).toBe('phone-1');
    expect(request.headers.get('Accept')).toBe('text/plain');
  });

  it('tells nobody else, not even an address that mentions the API', async () => {
    holdTokens(900);
    const elsewhere = `https://elsewhere.example/?next=${environment.OVK_URL}`;
    const end = answerOf(http.get(elsewhere)).catch((error: unknown) => error);
    const asked = core.server.expectOne(elsewhere);
    expect(asked.request.headers.keys()).toEqual([]);
    asked.flush({ code: '10003' }, { status: 401, statusText: 'No' });
    expect(await end).toMatchObject({ status: 401, error: { code: '10003' } });
    expect(dialogs.options.isOpen).toBe(false);
  });

  it.each([
    ['10001', ['/generalError', '10001']],
    ['10002', ['/admin/generalError', '10002']],
    ['10005', ['/admin/generalError', '10005']],
    ['10010', ['/admin/generalError', '10010', 'trace/1']],
    ['50001', ['/generalError', 'noAccessToModules']],
    ['50002', ['/generalError', 'outOfDate']],
    ['50004', ['/generalError', 'maintenance']],
  ])('settles %s itself by opening %j', async (code, route) => {
    expect(await endOf(code)).toBe('settled');
    expect(core.router.navigate).toHaveBeenCalledWith(route, {
      replaceUrl: route[0] === '/admin/generalError',
    });
  });

  it('drops the token on 10000, or the login page would send the user back', async () => {
    holdTokens(900);
    expect(await endOf('10000')).toBe('settled');
    expect(core.router.navigate).toHaveBeenCalledWith(['/login'], { replaceUrl: false });
    expect(getLocalItem('access_token')).toBeNull();
  });

  it('leaves every other failure to the caller', async () => {
    expect(await endOf('30006', { status: 404 })).toMatchObject({ code: '30006' });
    expect(await endOf('10005', { handles10005: true })).toMatchObject({ code: '10005' });
    expect(core.router.navigate).not.toHaveBeenCalled();
  });

  it.each([
    ['the record on screen has gone: it says so itself', true, 'settled'],
    ['it is still there: something else has gone', false, { code: '10005' }],
  ])('takes nobody away from a record for 10005 when %s', async (_, isRecordGone, end) => {
    const record = { host: document.body, lookAgain: () => Promise.resolve(isRecordGone) };
    vi.spyOn(TestBed.inject(OpenRecords), 'current', 'get').mockReturnValue(record);
    const expected = typeof end === 'string' ? end : expect.objectContaining(end);
    expect(await endOf('10005')).toEqual(expected);
    expect(core.router.navigate).not.toHaveBeenCalled();
  });

  it.each(['10001', '10002', '10005', '10010', '50001', '50002', '50004'])(
    'opens no page for %s in the background: it is the request’s own failure',
    async (code) => {
      expect(await endOf(code, { background: true })).toMatchObject({ code });
      expect(core.router.navigate).not.toHaveBeenCalled();
    },
  );

  it.each([
    ['/admin/startPatrol/onPatrol', true, true],
    ['/admin/startPatrol', false, false],
    ['/admin/communication', true, false],
  ])(
    'on %s, with a patrol running: %s, takes maintenance for a lost network: %s',
    async (page, runs, expected) => {
      core.signIn({ operationCodeList: ['OVK_OP:sPatrol'] });
      if (runs) await TestBed.inject(CustomStorage).set('ePatrol:onPatrol', {});
      await core.router.navigateByUrl(page);
      expect(isUnanswered(await endOf('50004', { status: 503 }))).toBe(expected);
      expect(core.router.navigate).toHaveBeenCalledTimes(expected ? 0 : 1);
    },
  );

  it('tells of the end of the session in the background, too', async () => {
    holdTokens(900);
    expect(await endOf('20010', { background: true })).toMatchObject({ code: '20010' });
    expect(dialogs.options.isOpen).toBe(true);
    expect(await endOf('10000', { background: true })).toMatchObject({ code: '10000' });
    expect(core.router.navigate).toHaveBeenCalledExactlyOnceWith(['/login'], { replaceUrl: false });
  });

  it('reads the code of a failed file request', async () => {
    const end = answerOf(http.get(api('file'), {}, true, { responseType: 'blob' })).catch((error) => error);
    const body = new Blob([JSON.stringify({ code: '100001' })]);
    core.server.expectOne(api('file')).flush(body, { status: 403, statusText: 'No' });
    expect(await end).toMatchObject({ code: '100001' });
  });

  it('knows a server without an answer from one out of order, and both from a refusal', async () => {
    const lost = answerOf(http.get(api('orders'))).catch((error) => error);
    core.server.expectOne(api('orders')).error(new ProgressEvent('error'));
    const failed = answerOf(http.get(api('orders'))).catch((error) => error);
    core.server.expectOne(api('orders')).flush('<html>', { status: 502, statusText: 'Bad Gateway' });
    expect([await lost, await failed]).toMatchObject([{ code: '0' }, { code: '0' }]);
    const failures = [await lost, await failed, await endOf('99999', { status: 500 }), await endOf('30006')];
    expect(failures.map(isUnanswered)).toEqual([true, false, false, false]);
    expect(failures.map(isOutage)).toEqual([true, true, true, false]);
  });

  it('says once that the session has expired, however many requests find out', async () => {
    holdTokens(900);
    const shown = vi.spyOn(dialogs, 'show');
    for (let request = 0; request < 5; request++)
      expect(await endOf('10003')).toMatchObject({ code: '10003' });
    expect(await endOf('20010')).toBe('settled');
    expect(shown).toHaveBeenCalledOnce();
  });

  it.each(['10000', '10003', '20010'])(
    'ends no new session for the token of the last one (%s)',
    async (code) => {
      holdTokens(900);
      const end = answerOf(http.post(api('orders'), {}, { background: true })).catch((error) => error);
      setLocalItem('access_token', 'renewed meanwhile');
      core.server.expectOne(api('orders')).flush({ code }, { status: 401, statusText: 'No' });
      expect(await end).toMatchObject({ code });
      expect(dialogs.options.isOpen).toBe(false);
      expect(core.router.navigate).not.toHaveBeenCalled();
      expect(getLocalItem('access_token')).toBe('renewed meanwhile');
    },
  );

  it('shows no dialog for an expired session where there is none', async () => {
    expect(await endOf('10003')).toMatchObject({ code: '10003' });
    expect(dialogs.options.isOpen).toBe(false);
  });
});
