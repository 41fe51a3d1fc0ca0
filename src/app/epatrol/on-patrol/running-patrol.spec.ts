import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { photoKey, StoredPhotos } from '../../core/storage/stored-photos';
import { Camera } from '../../platform/camera';
import { FrontCamera } from '../../platform/front-camera';
import type {
  OnPatrol,
  PatrolCheckTask,
  PatroledRoute,
  PatrolLocationVo,
  PatrolRecord,
  PatrolRemark,
} from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { RunningPatrol } from './running-patrol';

const stops = ['a', 'b', 'c'].map(
  (id, at) =>
    ({
      patrolRecordUniqueIdentifier: id,
      patrolLocationId: at,
      isPlanLocation: true,
      openFrontCam: true,
      patrolStatus: at ? undefined : 'START',
    }) as PatrolLocationVo,
);
const patrol = {
  uuid: 'patrol',
  scheduleListId: '12-05_03_2027-08:30',
  startedTime: '05-03-2027 08:30:00',
  patrolLocationVo: stops,
} as unknown as OnPatrol;
const route = {
  patrolUniqueIdentifier: 'patrol',
  status: 'IP',
  patrolRecords: [],
} as unknown as PatroledRoute;

describe('RunningPatrol', () => {
  const takePicture = vi.fn<() => Promise<string>>();
  let running: RunningPatrol;
  let store: PatrolStore;

  beforeEach(async () => {
    takePicture.mockReset().mockResolvedValue('data:image/png;base64,AAAA');
    const core = setUpCore([
      { provide: Camera, useValue: { permission: async () => 'granted' } },
      { provide: FrontCamera, useValue: { takePicture } },
    ]);
    core.signIn();
    store = TestBed.inject(PatrolStore);
    await store.set('onPatrol', patrol);
    await store.set('patroledRouteList', [route]);
    running = TestBed.inject(RunningPatrol);
    await running.open();
  });

  const records = async () => (await running.route())?.patrolRecords ?? [];
  const pictureOf = ({ attachmentList = [] }: PatrolRecord) =>
    TestBed.inject(StoredPhotos).read(attachmentList[0].filedata);
  /** As another window has stored it, or this one before a restart. */
  const checkInElsewhere = () =>
    store.set('onPatrol', {
      ...patrol,
      patrolLocationVo: [
        { ...stops[0], patrolStatus: 'COMPL', status: 'C', reportDate: '05-03-2027 08:31:00' },
        { ...stops[1], patrolStatus: 'NEXT' },
        stops[2],
      ],
    });

  it('keeps the photo of a check-in that is followed by the next one at once, and by the end', async () => {
    let show: (picture: string) => void = () => undefined;
    takePicture.mockReturnValueOnce(new Promise((resolve) => (show = resolve)));
    await running.checkIn(0);
    await running.checkIn(1);
    const end = running.end();
    expect(await records()).toEqual([]);
    show('data:image/png;base64,BBBB');
    expect((await end)?.status).toBe('A');
    const [first, second, third] = await records();
    expect(await pictureOf(first)).toBe('data:image/png;base64,BBBB');
    expect(await pictureOf(second)).toBe('data:image/png;base64,AAAA');
    expect(third).toMatchObject({ status: 'AB', attachmentList: undefined });
  });

  it('finds the photo of a check-in whose record a restart has cut off', async () => {
    await checkInElsewhere();
    await TestBed.inject(StoredPhotos).keep('data:image/png;base64,CCCC', photoKey('a'));
    await running.open();
    await running.end();
    expect(await pictureOf((await records())[0])).toBe('data:image/png;base64,CCCC');
  });

  it('goes on from a check-in in another window, and not at all once it was ended there', async () => {
    await checkInElsewhere();
    await running.checkIn(1);
    expect(running.stops().map(({ status }) => status)).toEqual(['C', 'C', undefined]);
    await store.remove('onPatrol');
    await expect(running.checkIn(2)).rejects.toThrow('ended');
    expect(await store.get('onPatrol')).toBeUndefined();
  });

  it('gets the photo of a camera that was still in use, and goes on without one that fails', async () => {
    const photos = async () => (await records()).map(({ attachmentList }) => attachmentList?.length);
    takePicture.mockRejectedValueOnce(new Error('In use'));
    await running.checkIn(0);
    await vi.waitFor(async () => expect(await photos()).toEqual([1]), { timeout: 4000 });
    takePicture.mockRejectedValue(new Error('No camera'));
    await running.checkIn(1);
    await vi.waitFor(async () => expect(await photos()).toEqual([1, undefined]), { timeout: 4000 });
  });

  it('has the answers of a checklist beside the check-in that came meanwhile, and none once it has ended', async () => {
    const task = { taskNo: 1, checkResult: 'Closed' } as PatrolCheckTask;
    await Promise.all([running.checkIn(0), running.answer(stops[1], [task])]);
    const stored = (await store.get('onPatrol'))?.patrolLocationVo;
    expect(stored).toMatchObject([
      { status: 'C' },
      { patrolCheckTasks: [task], checklistCompleted: true, checkNum: 1 },
      {},
    ]);

    const set = store.set.bind(store);
    vi.spyOn(store, 'set').mockImplementationOnce(async (name, value) => {
      await new Promise((resolve) => setTimeout(resolve, 100));
      return set(name, value);
    });
    await Promise.all([running.answer(stops[2], [task]), running.end()]);
    expect(await store.get('onPatrol')).toBeUndefined();
  });

  it('is as it was when a check-in could not be stored', async () => {
    vi.spyOn(store, 'set').mockRejectedValueOnce(new Error('Full'));
    await expect(running.checkIn(1)).rejects.toThrow('Full');
    expect(running.list()).toEqual({ stops, nowIndex: 0 });
    await running.checkIn(0);
    expect(running.stops()[0].status).toBe('C');
  });

  it('finishes an end that was cut short, with the same result', async () => {
    await store.set('remarkList', [{ uuid: 'a', startId: 'patrol' } as PatrolRemark]);
    await running.checkIn(2);
    const remove = vi.spyOn(store, 'remove').mockRejectedValueOnce(new Error('Closed'));
    await expect(running.end()).rejects.toThrow('Closed');
    const final = await running.open();
    expect(final?.status).toBe('CE');
    expect(await running.end()).toEqual(final);
    expect(remove).toHaveBeenLastCalledWith('onPatrol');
    expect(await store.get('onPatrol')).toBeUndefined();
    expect(await store.list('remarkList')).toMatchObject([{ patrolStatus: 'CE', completeStatus: 'CE' }]);
    expect(await store.list('deletedRouteIds')).toEqual([patrol.scheduleListId]);
  });
});
