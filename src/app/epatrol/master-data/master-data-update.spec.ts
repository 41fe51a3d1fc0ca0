import type { TestRequest } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { holdTokens, setUpCore } from '../../core/session/session.testing';
import { UserState } from '../../core/session/user-state';
import { setLocalItem } from '../../core/settings/local-item';
import { EpatrolService } from '../epatrol.service';
import { PatrolStore } from '../patrol-store';
import { running } from '../upload/patrol-lists.testing';

const stamps: Record<string, number> = { aclCheckFlag: 1, nfcUpdateTime: 1, routeUpdateTime: 1 };

function answerTo(url: string): object {
  if (url.endsWith('patrol-master')) return { data: { ...stamps } };
  if (url.endsWith('check/system/param')) return { data: 1 };
  if (url.endsWith('system/param'))
    return [
      { code: 'UploadEndPatrolThreshold', value: '5' },
      { code: 'TagDuplicationScanThreshold', value: 0 },
    ];
  return url.endsWith('patrol-route') ? { content: [{ id: 1 }] } : [];
}

describe('the master data', () => {
  let core: ReturnType<typeof setUpCore>;
  let patrols: EpatrolService;
  let store: PatrolStore;
  let messages: (string | number)[];
  let asked: string[];

  beforeEach(() => {
    core = setUpCore();
    core.signIn({ operationCodeList: ['OVK_OP:sPatrol'] });
    vi.spyOn(console, 'error').mockReturnValue();
    patrols = TestBed.inject(EpatrolService);
    store = TestBed.inject(PatrolStore);
    stamps['nfcUpdateTime'] = stamps['routeUpdateTime'] = 1;
    messages = [];
    asked = [];
    patrols
      .getMessage()
      .subscribe(({ type, data, errCode }) => messages.push(type === 'updating' ? +data : (errCode ?? type)));
  });
  afterEach(() => vi.restoreAllMocks());

  /** Answers every request until one of these messages comes; what is named fails. */
  async function until(last: string | number, failing = 'nothing'): Promise<void> {
    await vi.waitFor(() => {
      for (const sent of core.server.match(() => true)) {
        const { url } = sent.request;
        asked.push(url.split('/').slice(-2).join('/'));
        if (url.endsWith(failing)) sent.flush({ code: '50000' }, { status: 500, statusText: 'No' });
        else sent.flush(answerTo(url));
      }
      expect(messages).toContain(last);
    });
  }

  it('are all fetched once, and afterwards only what has changed', async () => {
    await store.set('TagDuplicationScanThreshold', 12);
    void patrols.initDownloadOrUpdate();
    await until('updateEpatrolData');
    expect(messages).toEqual([1, 2, 5, 6, 9, 12, 13, 'updateEpatrolData']);
    // An empty list of permitted buildings is one, too.
    expect(await store.get('acl-building')).toEqual([]);
    expect(await store.parameter('UploadEndPatrolThreshold')).toBe(5);
    // One that the server leaves empty stays as it is.
    expect(await store.parameter('TagDuplicationScanThreshold')).toBe(12);

    [messages, asked] = [[], []];
    stamps['nfcUpdateTime'] = 2;
    void patrols.initDownloadOrUpdate();
    await until('updateEpatrolData');
    expect(messages).toEqual([1, 2, 'updateEpatrolData']);
    expect(asked).toEqual(['check/patrol-master', 'system/param', 'download/all']);
    expect(patrols.isDownloadProcessing).toBe(false);
  });

  it('come over a weak signal bit by bit: a try goes on where the one before failed, unless there are newer ones', async () => {
    const failing = 'route/check-list';
    void patrols.initDownloadOrUpdate();
    await until('50000', failing);
    [messages, asked] = [[], []];
    void patrols.startDownloadUpdate();
    await until('50000', failing);
    expect(asked).toEqual([failing]);

    [messages, asked] = [[], []];
    stamps['nfcUpdateTime'] = 2;
    void patrols.initDownloadOrUpdate();
    await until('updateEpatrolData');
    expect(asked).toContain('download/mo-info');
  });

  it('wait while a patrol is being started, and after it what has come is not asked for again', async () => {
    void patrols.initDownloadOrUpdate();
    await vi.waitFor(() => expect(patrols.isAwaited).toBe(true));
    await until('updateEpatrolData');

    patrols.isOpenStartRoute = true;
    stamps['nfcUpdateTime'] = stamps['routeUpdateTime'] = 2;
    void patrols.initDownloadOrUpdate();
    for (const path of [
      'patrol-master',
      'param',
      'nfc/download/all',
      'location',
      'check-list',
      'schedule-list',
    ]) {
      const sent = await core.asked(path);
      sent.flush(answerTo(sent.request.url));
    }
    expect([patrols.inDownloading, patrols.isAwaited]).toEqual([true, false]);
    // Asked for already when the patrol begins.
    const routes = await core.asked('patrol-route');
    patrols.endDownloadProgress();
    patrols.isOpenStartRoute = false;
    routes.flush({ content: [{ id: 2 }] });

    [messages, asked] = [[], []];
    void patrols.initDownloadOrUpdate();
    await until('updateEpatrolData');
    expect(asked).toEqual(['check/patrol-master', 'system/param']);
    expect(await store.list('route')).toEqual([{ id: 2 }]);
  });

  it('are stored when no patrol has come of its start, and no start reads half of them', async () => {
    patrols.isOpenStartRoute = true;
    void patrols.initDownloadOrUpdate();
    await until(13);
    expect(await store.get('checkPatrolMaster')).toBeUndefined();
    patrols.isOpenStartRoute = false;
    await vi.waitFor(async () => expect(await store.get('moInfo')).toBeDefined());
    await patrols.whenStored();
    expect(messages).toContain('updateEpatrolData');
    expect(await store.get('checkPatrolMaster')).toBeDefined();
  });

  it('are stored by Retry after a write that failed', async () => {
    const set = store.set.bind(store);
    vi.spyOn(store, 'set').mockImplementation((name, value) =>
      name === 'route' ? Promise.reject(new Error('full')) : set(name, value),
    );
    void patrols.initDownloadOrUpdate();
    await until('full');
    expect(await store.get('checkPatrolMaster')).toBeUndefined();
    expect(patrols.isDownloadProcessing).toBe(false);

    vi.mocked(store.set).mockRestore();
    void patrols.startDownloadUpdate();
    await until('updateEpatrolData');
    expect(await store.list('route')).toHaveLength(1);
  });

  it('are all fetched by Retry when not even the stamps could be read', async () => {
    void patrols.checkUpdate();
    await until('50000', 'patrol-master');
    void patrols.startDownloadUpdate();
    await until('updateEpatrolData');
    expect(messages).toContain(13);
  });

  it.each<[string, string, (renewal: TestRequest) => void]>([
    ['without a network', '0', (renewal) => renewal.error(new ProgressEvent('error'))],
    // The page says so even if nobody has asked for the check.
    [
      'for good',
      '10003',
      (renewal) => renewal.flush({ error: 'invalid_grant' }, { status: 400, statusText: 'No' }),
    ],
  ])('are not checked on a shared device whose session can’t be renewed %s', async (_why, message, fail) => {
    setLocalItem('ePatrol:kioskMode', true);
    holdTokens(60);
    void patrols.checkUpdate();
    fail(await core.asked('/token'));
    await vi.waitFor(() => expect(messages).toEqual([message]));
    expect(patrols.isDownloadProcessing).toBe(false);
  });

  it.each([
    ['a list', 'acl-building', 'download/acl', { status: 'FAILED' }],
    ['a page of routes', 'route', 'patrol-route', { status: 'FAILED' }],
    ['the stamps', 'checkPatrolMaster', 'patrol-master', { status: 'FAILED' }],
  ] as const)('stay as they are when something else comes in place of %s', async (_, name, path, answer) => {
    const before = [{ id: 7 }] as never;
    await store.set(name, before);
    void patrols.startDownloadUpdate();
    await vi.waitFor(() => {
      for (const sent of core.server.match(() => true))
        sent.flush(sent.request.url.endsWith(path) ? answer : answerTo(sent.request.url));
      expect(messages.at(-1)).toEqual(expect.stringMatching(/^The answer is no list|^No data/));
    });
    expect(await store.get(name)).toEqual(before);
  });

  it('are no longer waited for once the network is gone', async () => {
    void patrols.initDownloadOrUpdate();
    await core.asked('patrol-master');
    expect(patrols.inDownloading).toBe(true);
    core.setOnline(false);
    await vi.waitFor(() => expect(messages).toEqual(['0']));
    expect(patrols.isDownloadProcessing).toBe(false);
  });

  it('wait on the start page for the guard, and no second run begins', async () => {
    await core.router.navigateByUrl('/admin/startPatrol');
    void patrols.checkUpdate();
    void patrols.checkUpdate();
    await until('isUpdate');
    expect(asked).toHaveLength(2);
    expect([patrols.isDownloadProcessing, patrols.inChecking]).toEqual([true, false]);
    void patrols.startDownloadUpdate();
    void patrols.startDownloadUpdate();
    await until('updateEpatrolData');
    expect(messages.filter((message) => message === 1)).toHaveLength(1);
    expect([patrols.isDownloadProcessing, patrols.inDownloading]).toEqual([true, false]);
    patrols.releaseHeld();
    expect(patrols.isDownloadProcessing).toBe(false);
  });

  it('stay as they are after a tag was read, and while a patrol runs', async () => {
    patrols.isNfcEvent = true;
    await patrols.initDownloadOrUpdate();
    await store.set('onPatrol', running('p'));
    await patrols.initDownloadOrUpdate();
    await patrols.startDownloadUpdate();
    core.server.expectNone(() => true);
    expect(patrols.isNfcEvent).toBe(false);
  });

  it('of a user who leaves are no longer stored', async () => {
    void patrols.initDownloadOrUpdate();
    const first = await core.asked('patrol-master');
    TestBed.inject(UserState).forget();
    expect(patrols.isDownloadProcessing).toBe(false);
    first.flush(answerTo(first.request.url));
    core.server.expectOne(({ url }) => url.endsWith('system/param')).flush({ data: 1 });
    core.signIn({ operationCodeList: ['OVK_OP:sPatrol'] });
    void patrols.initDownloadOrUpdate();
    await until('updateEpatrolData');
    expect(messages).toEqual([1, 2, 5, 6, 9, 12, 13, 'updateEpatrolData']);
  });
});
