import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BehaviorSubject } from 'rxjs';
import { AppService } from '../core/requests/app.service';
import { Reach } from '../core/requests/reach';
import { Network } from '../platform/network';
import { networkNotice } from './network-notice';
import { WorkOrderService } from './work-order.service';

describe('the notice of a lost network', () => {
  const online = signal(true);
  const inReach = signal(true);
  const isAwaited = signal(false);
  const networkChange$ = new BehaviorSubject(true);
  const told: boolean[] = [];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        { provide: Network, useValue: { online } },
        { provide: Reach, useValue: { inReach } },
        { provide: AppService, useValue: { networkChange$ } },
        { provide: WorkOrderService, useValue: { tellOfNetwork: (isFine: boolean) => told.push(isFine) } },
      ],
    });
    told.length = 0;
  });

  it('waits for answers that are only late, and comes once the grey bars have gone without them', () => {
    const [states, tell] = TestBed.runInInjectionContext(() => networkNotice(isAwaited));
    const visit = states.subscribe(tell);
    const change = (state: { online?: boolean; inReach: boolean; isAwaited: boolean }) => {
      online.set(state.online ?? true);
      inReach.set(state.inReach);
      isAwaited.set(state.isAwaited);
      TestBed.tick();
      networkChange$.next(state.inReach);
    };
    change({ inReach: false, isAwaited: true });
    expect(told).toEqual([true]);
    change({ inReach: false, isAwaited: false });
    expect(told).toEqual([true, false]);
    change({ inReach: true, isAwaited: false });
    // Nothing takes away another notice that has come since.
    change({ inReach: true, isAwaited: true });
    expect(told).toEqual([true, false, true]);
    change({ online: false, inReach: false, isAwaited: true });
    expect(told).toEqual([true, false, true, false]);
    visit.unsubscribe();
  });
});
