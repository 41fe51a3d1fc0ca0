import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Network } from '../../../platform/network';
import { EpatrolService } from '../../epatrol.service';
import type { PatrolDataMessage } from '../../master-data/master-data-update';
import { PatrolStore } from '../../patrol-store';
import { PatrolRoutes } from '../scheduled/patrol-routes';
import { DataUpdate } from './data-update';

describe('DataUpdate', () => {
  const online = signal(true);
  /** The day of the data on the device. */
  const updateTime = signal('');
  let stored: Record<string, unknown>;
  let answer: PatrolDataMessage | undefined;

  function setUp() {
    online.set(true);
    updateTime.set('04-01-2027');
    stored = { checkPatrolMaster: {} };
    const patrols = {
      inDownloading: false,
      isDownloadProcessing: false,
      downloadErrorType: 'check',
      releaseHeld: vi.fn(),
      endDownloadProgress: vi.fn(),
      startDownloadUpdate: vi.fn(async () => undefined),
      checkUpdate: vi.fn(async () => answer && update.hear(answer)),
    };
    TestBed.configureTestingModule({
      providers: [
        DataUpdate,
        { provide: EpatrolService, useValue: patrols },
        { provide: PatrolStore, useValue: { get: async (name: string) => stored[name] } },
        { provide: Network, useValue: { online } },
        { provide: PatrolRoutes, useValue: { updateTime } },
      ],
    });
    const update = TestBed.inject(DataUpdate);
    return { update, patrols };
  }

  const newer: PatrolDataMessage = { type: 'isUpdate', data: 20 };

  it('only marks the button after its own check, and asks when the guard taps it', async () => {
    const { update, patrols } = setUp();
    answer = newer;
    await update.enter();
    await vi.waitFor(() => expect(update.isUpdate()).toBe(true));
    expect(update.notice()).toBeUndefined();
    expect(patrols.endDownloadProgress).toHaveBeenCalledOnce();
    update.dataUpdateClick();
    expect(update.notice()).toBe('newData');
    expect(patrols.checkUpdate).toHaveBeenCalledOnce();
  });

  it.each([
    ['0', undefined],
    ['50001', 'failed'],
  ])('says of its own check that failed with code %s: %s', async (errCode, notice) => {
    const { update, patrols } = setUp();
    answer = { type: 'updateError', data: true, errCode };
    await update.enter();
    await vi.waitFor(() => expect(patrols.checkUpdate).toHaveResolved());
    expect(update.notice()).toBe(notice);
  });

  it('fetches the first data of a device without a question', async () => {
    const { update, patrols } = setUp();
    stored = {};
    await update.enter();
    expect(patrols.startDownloadUpdate).toHaveBeenCalledOnce();
    expect(patrols.checkUpdate).not.toHaveBeenCalled();
  });

  it.each<[PatrolDataMessage | undefined, string | undefined]>([
    [{ type: 'lastVersion', data: true }, 'latest'],
    [newer, 'newData'],
    [{ type: 'updateError', data: true, errCode: '0' }, 'failed'],
    [{ type: 'updateError', data: true, errCode: '10003' }, undefined],
    [undefined, undefined],
  ])('a check that the guard wanted and that ends with %o shows %s', async (message, notice) => {
    const { update } = setUp();
    answer = message;
    update.dataUpdateClick();
    expect(update.notice()).toBe(notice);
    await vi.waitFor(() => expect(update.isOprUpdate()).toBe(false));
  });

  it('downloads nothing while a patrol runs, and says which', async () => {
    const { update, patrols } = setUp();
    stored['onPatrol'] = { routeName: 'Night round' };
    update.notice.set('newData');
    await update.confirm();
    expect([update.notice(), update.startRouteName()]).toEqual(['running', 'Night round']);
    expect(patrols.startDownloadUpdate).not.toHaveBeenCalled();
  });

  it.each([
    ['download', 'startDownloadUpdate'],
    ['check', 'checkUpdate'],
  ] as const)('repeats the %s that failed', async (kind, repeated) => {
    const { update, patrols } = setUp();
    answer = undefined;
    patrols.downloadErrorType = kind;
    update.notice.set('failed');
    await update.confirm();
    expect(patrols[repeated]).toHaveBeenCalledOnce();
  });

  it.each([
    ['that nobody wanted', { isAsked: false }, '04-01-2027', undefined],
    ['that the guard wanted', { isAsked: true }, '04-01-2027', 'failed'],
    ['without which no patrol can start', { isAsked: false }, '', 'failed'],
  ])('leaves of a download %s, and which gets no answer: %o %s %s', (_, message, day, notice) => {
    const { update, patrols } = setUp();
    patrols.downloadErrorType = 'download';
    updateTime.set(day);
    // A guard was told to wait for it.
    update.notice.set('updating');
    update.hear({ type: 'updateError', data: true, errCode: '0', ...message });
    expect(update.notice()).toBe(notice);
  });

  it.each<[PatrolDataMessage, string]>([
    [{ type: 'updateEpatrolData', data: true }, 'completed'],
    [{ type: 'updateError', data: true, errCode: '50001' }, 'failed'],
  ])('tells whoever is starting a patrol nothing of %o', (message, notice) => {
    const { update, patrols } = setUp();
    patrols.downloadErrorType = 'download';
    update.hear(message, true);
    expect(update.notice()).toBeUndefined();
    update.hear(message);
    expect(update.notice()).toBe(notice);
  });

  it.each([
    ['updating', 'updating'],
    ['newData', undefined],
  ] as const)('a download that goes on leaves of the notice %s: %s', (notice, left) => {
    const { update } = setUp();
    update.notice.set(notice);
    update.hear({ type: 'updating', data: 3 });
    expect(update.notice()).toBe(left);
  });

  it('asks no server without a network', () => {
    const { update, patrols } = setUp();
    online.set(false);
    update.dataUpdateClick();
    expect(update.notice()).toBe('offline');
    expect(patrols.checkUpdate).not.toHaveBeenCalled();
  });
});
