import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { DateService } from '../../core/date/date.service';
import { getAcknowledgeTip } from './due-text';

describe('getAcknowledgeTip', () => {
  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date'] });
    vi.setSystemTime(new Date('2024-06-12T10:00:00')); // a Wednesday
    TestBed.configureTestingModule({ providers: [provideTranslateService({ lang: 'en' })] });
  });

  afterEach(() => vi.useRealTimers());

  it.each([
    ['2024-06-12T09:59:59', null],
    ['2024-06-12T23:59:59', '23:59'],
    ['2024-06-13T08:00:00', 'Thursday'],
    ['2024-06-16T23:59:59', 'Sunday'],
    ['2024-06-17T00:00:00', '17-06-2024'],
  ])('until %s: %s', (time, text) => expect(getAcknowledgeTip(TestBed.inject(DateService), time)).toBe(text));
});
