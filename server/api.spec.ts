import assert from 'node:assert/strict';
import { mkdtemp, rm, writeFile } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { after, before, beforeEach, describe, it } from 'node:test';
import { Control } from './control-client.ts';
import { type RunningBackEnd, startBackEnd } from './start.ts';

describe('the back end', () => {
  let server: RunningBackEnd;
  let control: Control;
  let token: string;
  let app: string;

  before(async () => {
    app = await mkdtemp(join(tmpdir(), 'app-'));
    await writeFile(join(app, 'index.html'), 'the app');
    server = await startBackEnd({ staticDir: app });
    control = new Control(server.url);
  });
  beforeEach(async () => {
    await control.reset();
    token = (await control.signIn('technician')).access_token;
  });
  after(async () => {
    await server.close();
    await rm(app, { recursive: true });
  });

  function ask(path: string, init: RequestInit = {}): Promise<Response> {
    const headers = { Authorization: `Bearer ${token}`, ...init.headers };
    return fetch(`${server.url}/brellin-workplace-app-api/${path}`, { ...init, headers });
  }

  const codeOf = async (answer: Response) => ((await answer.json()) as { code: string }).code;

  it('refuses in the way the app understands', async () => {
    const assistant = await control.signIn('assistant');
    const cases: [why: string, path: string, headers: Record<string, string>, code: string][] = [
      ['no token', 'user/operation', { Authorization: 'Bearer null' }, '10003'],
      ['no right', 'workorder/staff/me', { Authorization: `Bearer ${assistant.access_token}` }, '10002'],
      ['an old app', 'user/operation', { 'x-app-version': '2.10.0' }, '50002'],
      ['an unknown path', 'no/such/path', {}, '40400'],
    ];
    for (const [why, path, headers, code] of cases) {
      const answer = await ask(path, { headers });
      assert.ok(answer.status >= 400, why);
      const body = (await answer.json()) as Record<string, unknown>;
      assert.equal(body['code'], code, why);
      for (const field of ['message', 'description', 'traceId', 'timestamp']) assert.ok(body[field], field);
    }
  });

  it('takes paths and queries in every form the app sends them', async () => {
    assert.equal((await ask('/param/pms/codeDescription/all?codeKey=TradeType')).status, 200);
    const tables = async (query: string) => {
      const entries = (await (await ask(`param/codeDescription/code?${query}`)).json()) as { code: string }[];
      return [...new Set(entries.map(({ code }) => code))];
    };
    const both = ['PO_STATUS_TYPE', 'WO_STATUS_TYPE'];
    assert.deepEqual(await tables('codes=PO_STATUS_TYPE,WO_STATUS_TYPE'), both);
    assert.deepEqual(await tables('codes=PO_STATUS_TYPE&codes=WO_STATUS_TYPE'), both);
  });

  it('tells of the places that take part in what is asked for', async () => {
    const names = async (path: string) =>
      ((await (await ask(path)).json()) as { name: string }[]).map(({ name }) => name);
    const cases: [path: string, names: string[]][] = [
      [
        'param/location/AllSitesByACL?operationCode=OVK_OP:cDefect&moduleType=DEFECT',
        ['Harbour View Centre', 'Kestrel Trade Plaza'],
      ],
      ['param/location/AllSitesByACL?operationCode=OVK_OP:sPatrol&moduleType=DEFECT', []],
      ['param/building/buildingsBySiteCode?siteCode=HVC&moduleType=DEFECT', ['Tower 1', 'Tower 2', 'Podium']],
      ['param/building/buildingsBySiteCode?siteCode=HVC&moduleType=PATROL', ['Tower 1', 'Tower 2']],
    ];
    for (const [path, expected] of cases) assert.deepEqual(await names(path), expected, path);
  });

  it('lists the defects of the user’s sites, the newest first, each once', async () => {
    interface Page {
      content: { id: number; reportTime: string; buildingFloor: { building: { siteCode: string } } }[];
      totalElements: number;
    }
    const list = async (query: string) => {
      const answer = await ask(`defect/defectListForApp?${query}`);
      return ((await answer.json()) as { defectListViews: Page }).defectListViews;
    };
    const first = await list('status=N&status=I');
    const last = first.content[9].reportTime;
    const next = await list(`status=N&status=I&lastRecordDate=${last}&excludedIds=${first.content[9].id}`);
    const both = [...first.content, ...next.content];
    assert.ok(first.totalElements > 10);
    assert.equal(new Set(both.map(({ id }) => id)).size, both.length);
    assert.deepEqual(
      both,
      both.toSorted((a, b) => Date.parse(b.reportTime) - Date.parse(a.reportTime)),
    );
    assert.ok(both.every(({ buildingFloor }) => ['HVC', 'KTP'].includes(buildingFloor.building.siteCode)));
  });

  it('keeps the chosen language in the profile', async () => {
    const body = JSON.stringify({ langPreference: 'tc' });
    const headers = { 'Content-Type': 'application/json' };
    await ask('user/langPreferenceUpdate', { method: 'POST', headers, body });
    const profile = (await (await ask('user/operation')).json()) as { langPreference: string };
    assert.equal(profile.langPreference, 'tc');
  });

  it('takes "false" as a JSON body', async () => {
    const headers = { 'Content-Type': 'application/json' };
    const answer = await ask('user/upsertUserLastLoginTime/APP', { method: 'POST', headers, body: 'false' });
    assert.equal(answer.status, 200);
    assert.equal((await control.requests({ path: 'upsertUserLastLoginTime/*' }))[0].body, false);
  });

  it('stores a file at an address of its own', async () => {
    const answer = await ask(`storage/file/uploadUrl?key=${encodeURIComponent('lift 2 房.jpg')}`);
    const { uploadUrl, key } = (await answer.json()) as { uploadUrl: string; key: string };
    assert.equal(new URL(uploadUrl).origin, server.storageUrl);
    assert.ok(uploadUrl.includes(key));

    const headers = { 'Content-Type': 'image/jpeg', Origin: server.url };
    const sent = await fetch(uploadUrl, { method: 'PUT', headers, body: 'the photo' });
    assert.equal(sent.status, 200);
    assert.ok(sent.headers.get('access-control-allow-origin'));
    const stored = await fetch(uploadUrl);
    assert.equal(stored.headers.get('content-type'), 'image/jpeg');
    assert.equal(await stored.text(), 'the photo');
    assert.equal((await fetch(`${server.storageUrl}/unasked`, { method: 'PUT', body: '?' })).status, 403);
  });

  it('serves the start page for the routes of the app, not for missing files', async () => {
    const page = { headers: { Accept: 'text/html,*/*' } };
    const route = await fetch(`${server.url}/admin/communication?id=1`, page);
    assert.equal(await route.text(), 'the app');
    assert.equal((await fetch(`${server.url}/assets/missing.js`)).status, 404);
    assert.equal(await codeOf(await ask('missing', page)), '40400');
  });

  describe('the control door', () => {
    it('makes the next requests fail, then lets them through', async () => {
      await control.failNext({ path: 'user/operation', times: 2, status: 400, body: { code: '10005' } });
      assert.equal(await codeOf(await ask('user/operation')), '10005');
      assert.equal(await codeOf(await ask('user/operation')), '10005');
      assert.equal((await ask('user/operation')).status, 200);
    });

    it('cuts a connection before a change has been made, or after it', async () => {
      const choose = (langPreference: string) =>
        ask('user/langPreferenceUpdate', {
          method: 'POST',
          headers: { 'Content-Type': 'application/json' },
          body: JSON.stringify({ langPreference }),
        });
      const path = 'user/langPreferenceUpdate';
      await choose('en');
      for (const [handled, kept] of [
        [false, 'en'],
        [true, 'tc'],
      ] as const) {
        await control.failNext({ path, status: 0, handled });
        await assert.rejects(choose('tc'));
        assert.equal((await control.requests({ path })).at(-1)?.status, 0);
        const profile = (await (await ask('user/operation')).json()) as { langPreference: string };
        assert.equal(profile.langPreference, kept);
      }
    });

    it('holds a request until it is released', async () => {
      await control.holdNext({ method: 'GET', path: 'user/*' });
      let answered = false;
      const answer = ask('user/operation').finally(() => (answered = true));
      while (!(await control.requests({ path: 'user/operation' })).length);
      assert.equal(answered, false);
      await control.release();
      assert.equal((await answer).status, 200);
    });

    it('replaces records, and brings the first ones back', async () => {
      const parameters = [{ code: 'CACHED_DB_RETRY_COUNT', value: '1' }];
      await control.replace('parameters', parameters);
      assert.deepEqual(await (await ask('param?code=CACHED_DB_RETRY_COUNT')).json(), parameters[0]);
      await control.reset();
      assert.notDeepEqual(await control.records('parameters'), parameters);
    });

    it('makes records around the time it is given, and tokens end by it', async () => {
      const noon = Date.parse('2030-06-01T12:00:00+08:00');
      await control.reset(noon);
      const [notification] = await control.records('notifications');
      assert.equal(notification.createdDate, '2030-06-01T03:48:00.000Z');

      await control.tokenLifetime(60);
      token = (await control.signIn('technician')).access_token;
      await control.clock(noon + 59_000);
      assert.equal((await ask('user/operation')).status, 200);
      await control.clock(noon + 60_000);
      assert.equal(await codeOf(await ask('user/operation')), '10003');
    });
  });
});
