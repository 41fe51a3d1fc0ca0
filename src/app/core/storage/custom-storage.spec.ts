import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { Subject } from 'rxjs';
import { AppLifecycle } from '../../platform/app-lifecycle';
import { CustomStorage } from './custom-storage';
import { IndexedStore } from './indexed-store';
import { LocalStore } from './local-store';
import { entryOf, expirationTime } from './storage-entry';

describe.each([
  ['indexed database', true],
  ['small-settings store', false],
])('CustomStorage on the %s', (_, indexed) => {
  const resumed = new Subject<void>();
  let storage: CustomStorage;

  beforeEach(async () => {
    if (!indexed) vi.spyOn(IndexedStore, 'open').mockRejectedValue(new Error('refused'));
    TestBed.configureTestingModule({ providers: [{ provide: AppLifecycle, useValue: { resumed } }] });
    storage = TestBed.inject(CustomStorage);
    await storage.clear();
  });

  afterEach(() => vi.restoreAllMocks());

  const write = async (key: string, value: unknown) =>
    (await (indexed ? IndexedStore : LocalStore).open('__ovkdb')).set(key, value);

  it('gives back what was stored, without its envelope', async () => {
    await storage.set('ePatrol:onPatrol', { id: 7 });
    expect(await storage.get('ePatrol:onPatrol')).toEqual({ id: 7 });
    expect(await storage.getEntry('ePatrol:onPatrol')).toEqual({
      db_timestamp: await storage.getTimestamp('ePatrol:onPatrol'),
      data: { id: 7 },
    });
    await storage.remove('ePatrol:onPatrol');
    expect(await storage.get('ePatrol:onPatrol')).toBeUndefined();
    expect(await storage.getTimestamp('ePatrol:onPatrol')).toBeNull();
  });

  it('drops old cached data when the app comes back, and nothing else', async () => {
    const old = { ...entryOf('old'), db_timestamp: Date.now() - expirationTime - 1000 };
    await write('workorder:list:PENDING', old);
    await write('workorder:chips:bare', 'written without its time');
    await write('workorder:unsyncContent', old);
    await write('ePatrol:routeScheduleList', old);
    await storage.set('schedule:list:1', 'fresh');
    resumed.next();
    await vi.waitFor(async () =>
      expect((await storage.keys())?.sort()).toEqual([
        'ePatrol:routeScheduleList',
        'schedule:list:1',
        'workorder:unsyncContent',
      ]),
    );
  });

  it('keeps a value in turn with the changes of it', async () => {
    const changed = storage.change<number[]>('workorder:unsyncContent', async (list = []) => [...list, 1]);
    await Promise.all([changed, storage.keep('workorder:unsyncContent', [2])]);
    expect(await storage.get('workorder:unsyncContent')).toEqual([2]);
  });

  it('loses no change to a list when several come at once', async () => {
    const add = (item: number) =>
      storage.change<number[]>('workorder:unsyncContent', (list = []) => [...list, item]);
    const failing = storage.change('workorder:unsyncContent', () => Promise.reject(new Error('no')));
    await Promise.allSettled([add(1), failing, add(2), add(3)]);
    expect(await storage.get('workorder:unsyncContent')).toEqual([1, 2, 3]);
    await expect(failing).rejects.toThrow('no');
  });
});

it('says that the app has to be opened again when nothing can be kept', async () => {
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(IndexedStore, 'open').mockRejectedValue(new Error('refused'));
  vi.spyOn(Storage.prototype, 'setItem').mockImplementation(() => {
    throw new DOMException('full', 'QuotaExceededError');
  });
  const shown = vi.spyOn(TestBed.inject(Router), 'navigateByUrl').mockResolvedValue(true);
  const storage = TestBed.inject(CustomStorage);
  expect(await storage.set('ePatrol:record', 'work')).toBeUndefined();
  await expect(storage.keep('ePatrol:record', 'work')).rejects.toThrow('not available');
  expect(shown).toHaveBeenCalledExactlyOnceWith('/generalError/killApp');
  vi.restoreAllMocks();
});

it('keeps what is written while the database is still opening', async () => {
  const storage = TestBed.inject(CustomStorage);
  const written = storage.set('ePatrol:record', 'work');
  expect(storage.getDriver()).toBeUndefined();
  await written;
  expect(await storage.get('ePatrol:record')).toBe('work');
});
