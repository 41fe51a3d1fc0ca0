import type { Mock } from 'vitest';
import { TestBed } from '@angular/core/testing';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { setUpCore } from '../../core/session/session.testing';
import { EpatrolService } from '../epatrol.service';
import type { OnPatrol, PatrolCheckTask, PatrolLocationVo } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { CheckInFlow } from './check-in-flow';
import { RunningPatrol } from './running-patrol';

const checklist: PatrolCheckTask[] = [{ description: 'Lights', responseType: 'Text Input' }];

describe('CheckInFlow', () => {
  let flow: CheckInFlow;
  let service: EpatrolService;
  let running: RunningPatrol;
  let snackbar: Mock;

  beforeEach(async () => {
    setUpCore().signIn();
    const store = TestBed.inject(PatrolStore);
    const stops = [1, 2].map((id) => ({
      patrolRecordUniqueIdentifier: `stop ${id}`,
      patrolLocationId: id,
      patrolStatus: id === 1 ? 'START' : undefined,
      patrolCheckTasks: id === 2 ? checklist : undefined,
    }));
    await store.set('onPatrol', {
      uuid: 'p',
      checkPointType: 'NFC',
      startedTime: '05-03-2027 08:30:00',
      patrolLocationVo: stops as PatrolLocationVo[],
    } as unknown as OnPatrol);
    await store.set('locationNfc', [
      { tagId: '01', patrolLocationId: 1, status: 'A' },
      { tagId: '02', patrolLocationId: 2, status: 'A' },
    ]);
    snackbar = vi.spyOn(TestBed.inject(CustomDialogService), 'showSnackbar').mockReturnValue();
    flow = TestBed.inject(CheckInFlow);
    service = TestBed.inject(EpatrolService);
    running = TestBed.inject(RunningPatrol);
    await running.open();
    vi.useFakeTimers({ toFake: ['Date'] });
  });
  afterEach(() => vi.useRealTimers());

  const touch = (id: string) => flow.touchTag({ id, time: Date.now() });

  it('takes the same tag again only after 30 s, also the one that started the patrol', async () => {
    service.checkPointId = 1;
    service.nfcTagId = '01';
    expect(await flow.resume()).toBe('next');
    vi.setSystemTime(Date.now() + 29_999);
    expect(await touch('01')).toBeUndefined();
    expect(snackbar).toHaveBeenCalledWith('STARTPATROL.REPEAT_CHECKIN', 'warning', expect.anything());
    expect(running.stops()).toHaveLength(2);
    vi.setSystemTime(Date.now() + 1);
    expect(await touch('01')).toBe('next');
    expect(running.stops()).toHaveLength(3);
  });

  it('gives a check-in the time of the touch, however long the page took to open', async () => {
    const time = Date.parse('2027-03-05T08:31:07');
    vi.setSystemTime(time + 4000);
    await flow.touchTag({ id: '01', time });
    expect(running.stops()[0]).toMatchObject({ status: 'C', reportDate: '05-03-2027 08:31:07' });
  });

  it('has a checklist answered before the check-in, and again for a second one', async () => {
    expect(await touch('02')).toBe('checklist');
    expect(service.checkListEvent).toMatchObject({ NfcSeq: 1, isWseq: false });
    expect(running.stops()[1].status).toBeUndefined();
    service.checkListEvent.add = true;
    expect(await flow.resume()).toBe('over');
    expect(await flow.resume()).toBeUndefined();

    vi.setSystemTime(Date.now() + 30_000);
    expect(await touch('02')).toBe('checklist');
    const answers = [{ ...checklist[0], checkResult: 'On' }];
    service.checkListEvent = { ...service.checkListEvent, add: true, wseqChecklist: answers };
    await flow.resume();
    expect(running.stops().map(({ status }) => status)).toEqual(['AB', 'C', 'W']);
    expect(running.stops().map(({ patrolCheckTasks }) => patrolCheckTasks)).toEqual([
      undefined,
      checklist,
      answers,
    ]);
  });
});
