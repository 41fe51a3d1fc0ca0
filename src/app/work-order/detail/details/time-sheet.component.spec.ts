import { TestBed } from '@angular/core/testing';
import { setUpCore } from '../../../core/session/session.testing';
import { OpenedOrder } from '../opened-order';
import { TimeSheetComponent } from './time-sheet.component';

describe('the arrival on an order that was left open past midnight', () => {
  beforeEach(() => vi.useFakeTimers({ toFake: ['Date'] }));
  afterEach(() => vi.useRealTimers());

  it.each([
    ['2027-01-04T23:59', '4', '2027-01-05T00:01', '5'],
    ['2026-12-31T23:50', '31', '2027-01-01T00:05', '1'],
  ])('opened at %s offers the days to the %s., and at %s those to the %s.', async (...openings) => {
    setUpCore([{ provide: OpenedOrder, useValue: {} }]);
    const fixture = TestBed.createComponent(TimeSheetComponent);
    fixture.componentRef.setInput('orderDetail', {});
    await fixture.whenStable();
    const openAt = async (time: string) => {
      vi.setSystemTime(new Date(time));
      fixture.componentInstance.setArrivalDate();
      await fixture.whenStable();
      const cells = [...document.querySelectorAll('.mat-calendar-body-cell')];
      const textOf = (cell?: Element) => cell?.textContent.trim();
      return [
        textOf(cells.findLast((cell) => !cell.matches('.mat-calendar-body-disabled'))),
        textOf(cells.find((cell) => cell.querySelector('.mat-calendar-body-selected'))),
      ];
    };
    const [evening, last, night, first] = openings;
    expect(await openAt(evening)).toEqual([last, last]);
    expect(await openAt(night)).toEqual([first, first]);
  });
});
