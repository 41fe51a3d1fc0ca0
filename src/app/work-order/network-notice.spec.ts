import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Reach } from '../core/requests/reach';
import { networkNotice } from './network-notice';
import { WorkOrderService } from './work-order.service';

it('the notice of a lost network comes and goes with it, and takes away no other that has come since', () => {
  const isLost = signal(false);
  const told: boolean[] = [];
  TestBed.configureTestingModule({
    providers: [
      { provide: Reach, useValue: { isLost } },
      { provide: WorkOrderService, useValue: { tellOfNetwork: (isFine: boolean) => told.push(isFine) } },
    ],
  });
  const [states, tell] = TestBed.runInInjectionContext(() => networkNotice());
  const visit = states.subscribe(tell);
  for (const state of [false, true, true, false, false]) {
    isLost.set(state);
    TestBed.tick();
  }
  expect(told).toEqual([true, false, true]);
  visit.unsubscribe();
});
