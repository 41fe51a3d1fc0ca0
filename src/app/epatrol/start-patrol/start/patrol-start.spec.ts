import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../../core/session/session.testing';
import { KioskMode } from '../../kiosk/kiosk-mode';
import type { PatroledRoute } from '../../patrol-data';
import { PatrolStore } from '../../patrol-store';
import { PatrolUploadService } from '../../upload/patrol-upload.service';
import type { StartableRoute } from '../scheduled/todays-runs';
import { PatrolStart } from './patrol-start';

const route = { id: 12, routeName: 'Night round', checkPointType: 'NFC' } as StartableRoute;

describe('PatrolStart', () => {
  const checkInit = vi.fn();

  function setUp() {
    const core = setUpCore([{ provide: PatrolUploadService, useValue: { checkInit } }]);
    core.signIn();
    return { starts: TestBed.inject(PatrolStart), store: TestBed.inject(PatrolStore) };
  }

  it('drops what an interrupted start has left, and a name that nobody patrols under', async () => {
    const { starts, store } = setUp();
    await store.set('patroledRouteList', [
      { patrolUniqueIdentifier: 'interrupted', status: 'IP', patrolRecords: [] },
      { patrolUniqueIdentifier: 'aborted', status: 'A', patrolRecords: [] },
      { patrolUniqueIdentifier: 'checked in', status: 'IP', patrolRecords: [{}] },
    ] as unknown as PatroledRoute[]);
    await store.set('staffInfo', { staffName: 'Gave up', staffNumb: '1' });
    await starts.start(route);

    const patrols = await store.list('patroledRouteList');
    const running = await store.get('onPatrol');
    expect(patrols.map(({ patrolUniqueIdentifier }) => patrolUniqueIdentifier)).toEqual([
      'aborted',
      'checked in',
      running?.uuid,
    ]);
    expect(patrols.at(-1)?.staffName).toBeUndefined();
    expect(checkInit).toHaveBeenCalledOnce();
  });

  it('names the guard of a shared device', async () => {
    const { starts, store } = setUp();
    await TestBed.inject(KioskMode).start();
    await store.set('staffInfo', { staffName: 'Ho Siu Fong', staffNumb: 'G17' });
    await starts.start(route);
    expect((await store.list('patroledRouteList'))[0]).toMatchObject({
      staffName: 'Ho Siu Fong',
      staffNo: 'G17',
    });
  });

  it('leaves alone a patrol that another window has just begun', async () => {
    const { starts, store } = setUp();
    await starts.start(route);
    const begun = [await store.get('onPatrol'), await store.list('patroledRouteList')];
    await expect(starts.start(route)).rejects.toThrow('running');
    expect([await store.get('onPatrol'), await store.list('patroledRouteList')]).toEqual(begun);
  });

  it('runs no patrol that could not be recorded', async () => {
    const { starts, store } = setUp();
    vi.spyOn(store, 'change').mockRejectedValueOnce(new Error('The disk is full'));
    await expect(starts.start(route)).rejects.toThrow('full');
    expect(await store.get('onPatrol')).toBeUndefined();
  });
});
