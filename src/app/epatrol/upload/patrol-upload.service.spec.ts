import { TestBed } from '@angular/core/testing';
import { dayjs } from '../../core/date/dayjs';
import { holdTokens, setUpCore } from '../../core/session/session.testing';
import { setLocalItem } from '../../core/settings/local-item';
import type { PatroledRoute, PatrolPhoto } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { CompleteUploadPatrolService } from './complete-upload-patrol.service';
import { defect, patrol, running } from './patrol-lists.testing';
import { PatrolUploadService } from './patrol-upload.service';

describe('the upload engine', () => {
  let core: ReturnType<typeof setUpCore>;
  let engine: PatrolUploadService;
  let store: PatrolStore;
  let messages: string[];

  beforeEach(() => {
    core = setUpCore();
    core.signIn({ operationCodeList: ['OVK_OP:sPatrol'] });
    vi.spyOn(console, 'error').mockReturnValue();
    engine = TestBed.inject(PatrolUploadService);
    store = TestBed.inject(PatrolStore);
    // Its own: the engine of the test before may still be at work.
    const own: string[] = [];
    messages = own;
    engine.getMessage().subscribe(({ type }) => own.push(type));
  });
  afterEach(() => vi.restoreAllMocks());

  const ids = (sent: readonly PatroledRoute[]) =>
    sent.flatMap((each) => [
      each.patrolUniqueIdentifier,
      ...each.patrolRecords.map((record) => record.patrolRecordUniqueIdentifier),
    ]);

  /** The next patrols that are sent, and an answer which takes them all. */
  async function save() {
    const request = await core.asked('patrol/save');
    const sent = ids(request.request.body);
    return {
      sent,
      take: () => request.flush(sent.map((uniqueIdentifier, index) => ({ uniqueIdentifier, id: index + 1 }))),
    };
  }
  const ends = (count: number) => vi.waitFor(() => expect(messages).toHaveLength(count));

  it('sends a burst of check-ins at once, and the end of the patrol after it', async () => {
    await store.set('onPatrol', running('p'));
    await store.set('patroledRouteList', [patrol('p', 'IP', 'a')]);
    engine.checkInit();
    engine.checkInit();
    const first = await save();
    expect(first.sent).toEqual(['p', 'a']);

    await store.set('patroledRouteList', [patrol('p', 'C', 'a', 'b')]);
    engine.checkInit(true);
    await store.remove('onPatrol');
    first.take();
    const last = await save();
    expect(last.sent).toEqual(['p', 'b']);
    last.take();
    // Not after so many runs: on a slow machine the rest of the burst makes one of its own.
    await vi.waitFor(async () =>
      expect([await store.list('patroledRouteList'), await store.list('patroledStatusList')]).toEqual([
        [],
        [],
      ]),
    );
  });

  it('sends what was found on a patrol also when the next one has begun meanwhile', async () => {
    await store.set('patroledRouteList', [patrol('p', 'C', 'a')]);
    await store.set('defectList', [{ ...defect('d', 'p'), defectCategory: { value: 'DEFECT_TYPE_SAFETY' } }]);
    engine.checkInit(true);
    const last = await save();
    await store.set('patroledRouteList', [patrol('p', 'C', 'a'), patrol('next', 'IP')]);
    await store.set('onPatrol', running('next'));
    last.take();
    const { request } = await core.asked('patrol/save/defect');
    expect(request.body).toMatchObject({ defectUUID: 'd', patrolId: 1 });
  });

  it('is free at once when the network goes, and notes a late success without disturbing the next run', async () => {
    const triggers = TestBed.inject(CompleteUploadPatrolService);
    await store.set('patroledRouteList', [patrol('p', 'C', 'a')]);
    engine.autoUpload();
    const lost = await save();
    core.setOnline(false);
    expect([engine.isBusy, messages.length]).toEqual([false, 1]);

    // A tag read meanwhile keeps a resume quiet, not the network's return.
    triggers.isPunchInNfc = true;
    core.setOnline(true);
    const next = await save();
    lost.take();
    await vi.waitFor(async () => expect(await store.list('patroledStatusList')).toHaveLength(2));
    expect([engine.isBusy, messages.length]).toEqual([true, 1]);
    next.take();
    await ends(2);
    expect(await store.list('patroledRouteList')).toEqual([]);
  });

  it('tries everything again right after the upload under way, before any other that waits', async () => {
    const given = { uniqueIdentifier: 'old', isSuccessful: false, allUploadNum: 20 };
    await store.set('onPatrol', running('p'));
    await store.set('patroledRouteList', [patrol('old', 'C'), patrol('p', 'IP', 'a')]);
    await store.set('patroledStatusList', [given]);
    engine.checkInit();
    const first = await save();
    engine.autoUpload();
    engine.uploadAutoHand();
    engine.autoUpload();
    first.take();
    await ends(1);
    expect(engine.isRetrying).toBe(true);
    const retry = await save();
    expect(retry.sent).toEqual(['old']);
    retry.take();
    await ends(2);
    expect([engine.isRetrying, engine.isBusy]).toEqual([false, false]);
  });

  it('sends a check-in without its photo when that can’t be read', async () => {
    const [record] = patrol('p', 'C', 'a').patrolRecords;
    const photo = { filedata: 'data:,', thumbnailData: 'data:,?' } as PatrolPhoto;
    const patrolRecords = [{ ...record, attachmentList: [photo] }];
    await store.set('patroledRouteList', [{ ...patrol('p', 'C'), patrolRecords }]);
    engine.autoUpload();
    const { request } = await core.asked('patrol/save');
    expect(request.body[0].patrolRecords).toEqual([{ ...record, attachmentList: [] }]);
  });

  it('renews the session of a shared device that has slept before it sends anything', async () => {
    setLocalItem('ePatrol:kioskMode', true);
    holdTokens(-1);
    await store.set('patroledRouteList', [patrol('p', 'C')]);
    void TestBed.inject(CompleteUploadPatrolService).completeUpload();
    const renewal = await core.asked('/token');
    core.server.expectNone(({ url }) => url.endsWith('patrol/save'));
    renewal.flush({ access_token: 'fresh', expires_in: 3600 });
    (await save()).take();
    await ends(1);
  });

  it('tries anew every hour what a tablet that never sleeps has left', async () => {
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval'] });
    TestBed.inject(CompleteUploadPatrolService);
    await store.set('patroledRouteList', [patrol('p', 'C')]);
    vi.advanceTimersByTime(3_600_000);
    vi.useRealTimers();
    (await save()).take();
    await ends(1);
  });

  it.each([
    [5, 'patrol forgotten for days is sent first', ['p'], ['old']],
    [4, 'patrol of these days waits for its next check-in', ['old'], undefined],
  ])('after %i days a %s', async (days, _what, first, second) => {
    const startedTime = dayjs().subtract(days, 'day').format('DD-MM-YYYY HH:mm:ss');
    await store.set('onPatrol', { ...running('p'), startedTime });
    await store.set('patroledRouteList', [patrol('old', 'C'), patrol('p', 'IP')]);
    void TestBed.inject(CompleteUploadPatrolService).completeUpload();
    const run = await save();
    expect(run.sent).toEqual(first);
    run.take();
    if (second) expect((await save()).sent).toEqual(second);
    else await ends(1);
  });
});
