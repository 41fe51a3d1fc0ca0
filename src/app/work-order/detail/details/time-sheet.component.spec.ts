import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../../core/session/session.testing';
import { OpenedOrder } from '../opened-order';
import { TimeSheetComponent } from './time-sheet.component';

it('offers the new day on an order that was left open past midnight', async () => {
  vi.useFakeTimers({ toFake: ['Date'], now: new Date('2027-01-04T23:59') });
  setUpCore([{ provide: OpenedOrder, useValue: {} }]);
  const fixture = TestBed.createComponent(TimeSheetComponent);
  fixture.componentRef.setInput('orderDetail', {});
  await fixture.whenStable();
  const sheet = fixture.componentInstance;
  const lastDay = async () => {
    sheet.setArrivalDate();
    await fixture.whenStable();
    const days = document.querySelectorAll('.mat-calendar-body-cell:not(.mat-calendar-body-disabled)');
    return days[days.length - 1].textContent.trim();
  };
  expect(await lastDay()).toBe('4');
  vi.setSystemTime(new Date('2027-01-05T00:01'));
  expect(await lastDay()).toBe('5');
  vi.useRealTimers();
});
