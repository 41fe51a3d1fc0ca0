import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../core/session/session.testing';
import { Camera } from '../../platform/camera';
import type { OnPatrol } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { ScannerCountdown } from './scanner-countdown';

describe('ScannerCountdown', () => {
  let countdown: ScannerCountdown;
  const whenOver = vi.fn();

  beforeEach(async () => {
    setUpCore([{ provide: Camera, useValue: { permission: async () => 'granted' } }]);
    const store = TestBed.inject(PatrolStore);
    await store.set('onPatrol', { checkPointType: 'QRCode' } as OnPatrol);
    await store.set('AutomaticallyBackScanPage', '45');
    countdown = TestBed.inject(ScannerCountdown);
    whenOver.mockClear();
    vi.useFakeTimers({ toFake: ['setInterval', 'clearInterval', 'Date'] });
  });
  afterEach(() => vi.useRealTimers());

  it('ends once, so many seconds after the last touch', async () => {
    await countdown.start(whenOver);
    vi.advanceTimersByTime(44_000);
    countdown.touch();
    vi.advanceTimersByTime(44_000);
    expect(whenOver).not.toHaveBeenCalled();
    vi.advanceTimersByTime(60_000);
    expect(whenOver).toHaveBeenCalledOnce();
  });

  it('never begins when it is stopped while it still reads', async () => {
    const started = countdown.start(whenOver);
    countdown.stop();
    await started;
    vi.advanceTimersByTime(60_000);
    expect(whenOver).not.toHaveBeenCalled();
  });
});
