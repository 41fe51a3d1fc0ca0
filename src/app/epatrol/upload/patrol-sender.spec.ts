import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { FileService } from '../../core/files/file.service';
import { NoAnswer } from '../../core/requests/api-error';
import { setUpCore } from '../../core/session/session.testing';
import type { PatrolDefect, PatroledRoute } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { defect, patrol, photo } from './patrol-lists.testing';
import { PatrolSender } from './patrol-sender';
import { StoredLists } from './stored-lists';

/** With a photo of its own name at each check-in. */
function photographed(...ids: string[]): PatroledRoute {
  const ended = patrol('p', 'C', ...ids);
  const patrolRecords = ended.patrolRecords.map((record, index) => ({
    ...record,
    attachmentList: [photo(ids[index])],
  }));
  return { ...ended, patrolRecords };
}

const found = {
  ...defect('d', 'p', 'one', 'two', 'three'),
  defectCategory: { value: 'DEFECT_TYPE_SAFETY' },
} as PatrolDefect;

describe('photos of patrols', () => {
  let core: ReturnType<typeof setUpCore>;
  let store: PatrolStore;
  /** What the file storage has, in the order of its arrival. */
  let arrived: string[];
  /** Files that still get through before the signal goes. */
  let left: number;

  beforeEach(() => {
    [arrived, left] = [[], Infinity];
    const files: Partial<FileService> = {
      getUploadKey: (name) => of({ uploadUrl: name, key: `key of ${name}` }),
      dataURLtoBlob: () => new Blob() as never,
      async uploadFile(name) {
        if (--left < 0) throw new NoAnswer('Failed to fetch');
        arrived.push(name);
      },
    };
    core = setUpCore([{ provide: FileService, useValue: files }]);
    core.signIn();
    store = TestBed.inject(PatrolStore);
    vi.spyOn(console, 'error').mockReturnValue();
  });
  afterEach(() => vi.restoreAllMocks());

  /** One run with a signal for so many files. */
  async function run(send: 'sendPatrols' | 'sendDefects', signal = Infinity): Promise<void> {
    left = signal;
    const rules = { mode: 'completed', cap: 20, isEnd: false, isLost: () => false } as const;
    await TestBed.inject(PatrolSender)[send](await TestBed.inject(StoredLists).read(), rules);
  }

  it('go on where the signal left them, and give up nothing for it', async () => {
    await store.set('patroledRouteList', [photographed('a', 'b', 'c')]);
    for (const signal of [3, 0, 2]) {
      const cut = run('sendPatrols', signal);
      (await core.asked('patrol/save')).error(new ProgressEvent('error'));
      await cut;
    }
    void run('sendPatrols');
    const { request } = await core.asked('patrol/save');
    expect(arrived.toSorted()).toEqual(['a', 'b', 'c', 'thumbnail-a', 'thumbnail-b', 'thumbnail-c']);
    const [{ patrolRecords }] = request.body as PatroledRoute[];
    expect(patrolRecords.map(({ attachmentList }) => attachmentList)).toMatchObject(
      ['a', 'b', 'c'].map((id) => [{ s3Id: `key of ${id}`, s3ThumbnailId: `key of thumbnail-${id}` }]),
    );
    const tries = (await store.list('patroledStatusList')).map(({ allUploadNum }) => allUploadNum);
    expect(tries.filter(Boolean)).toEqual([]);
  });

  it('of one defect wait for each other, and arrive once', async () => {
    await store.set('defectList', [found]);
    for (const signal of [1, 3]) await run('sendDefects', signal);
    core.server.expectNone(({ url }) => url.endsWith('patrol/save/defect'));
    void run('sendDefects');
    const { request } = await core.asked('patrol/save/defect');
    expect(request.body.defectAttachments).toHaveLength(3);
    expect(new Set(arrived).size).toBe(6);
    expect(arrived).toHaveLength(6);
  });

  const taken = ['p', 'a'].map((uniqueIdentifier) => ({ uniqueIdentifier, id: 1 }));
  it.each<[string, number, object, string[]]>([
    ['refuses the patrol', 400, { code: '40000' }, ['a', 'b']],
    ['stumbles over the patrol', 500, { code: '99999' }, ['a', 'b']],
    ['says that it has failed', 200, { status: 'FAILED' }, ['a', 'b']],
    ['leaves out one check-in', 200, taken, ['b']],
    ['is closed', 503, { code: '50004' }, []],
    ['ends the session', 401, { code: '10003' }, []],
  ])(
    'are sent anew only when the server wants none of their record: it %s',
    async (_, status, body, anew) => {
      await store.set('patroledRouteList', [photographed('a', 'b')]);
      const first = Promise.allSettled([run('sendPatrols')]);
      (await core.asked('patrol/save')).flush(body, { status, statusText: 'Answer' });
      await first;
      arrived = [];
      void run('sendPatrols');
      await core.asked('patrol/save');
      expect(arrived.filter((name) => !name.startsWith('thumbnail'))).toEqual(anew);
    },
  );

  it.each([
    ['refused', 400, '40000', 1],
    ['turned away because the session has ended', 401, '10003', undefined],
  ])('count an attempt, with their patrol, when they are %s: %s %s', async (_, status, code, tries) => {
    await store.set('patroledRouteList', [photographed('a')]);
    await store.set('defectList', [found]);
    const answer = { status, statusText: 'Answer' };
    for (const [send, path] of [
      ['sendPatrols', 'patrol/save'],
      ['sendDefects', 'patrol/save/defect'],
    ] as const) {
      const attempt = Promise.allSettled([run(send)]);
      (await core.asked(path)).flush({ code }, answer);
      await attempt;
    }
    expect((await store.list('patroledStatusList')).at(0)?.allUploadNum).toBe(tries);
    expect((await store.list('defectStatusList')).at(0)?.allUploadNum).toBe(tries);
  });
});
