import { computed } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import en from '../../../assets/i18n/en.json';
import sc from '../../../assets/i18n/sc.json';
import { DateService } from './date.service';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

describe('DateService', () => {
  let dates: DateService;
  const at = (time: string) => vi.setSystemTime(new Date(time));
  const fromNow = (ms: number) => new Date(Date.now() + ms);
  const speak = (language: 'en' | 'sc') => {
    localStorage.setItem('cLan', language);
    TestBed.inject(TranslateService).use(language);
  };

  beforeEach(() => {
    vi.useFakeTimers({ toFake: ['Date', 'setInterval', 'clearInterval'] });
    at('2024-06-12T10:00:00'); // a Wednesday
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
    const translate = TestBed.inject(TranslateService);
    translate.setTranslation('en', en);
    translate.setTranslation('sc', sc);
    dates = TestBed.inject(DateService);
    speak('en');
  });

  afterEach(() => vi.useRealTimers());

  it.each([
    [-5_000, '0s ago'],
    [59_000, '59s ago'],
    [MINUTE, '1m ago'],
    [DAY - MINUTE, '23h ago'],
    [6 * DAY, '6d ago'],
    [7 * DAY, '05-06-2024'],
  ])('%i ms ago', (age, text) => expect(dates.ago(fromNow(-age))).toBe(text));

  it('tells how long ago it was for as many days as asked, in the language of the moment', () => {
    const text = computed(() => dates.ago(fromNow(-400 * DAY), Infinity));
    expect(text()).toBe('400d ago');
    speak('sc');
    expect(text()).toBe('400日前');
  });

  it('goes on telling how long ago it was while a page stays open', () => {
    const date = fromNow(-MINUTE);
    const text = computed(() => dates.ago(date));
    expect(text()).toBe('1m ago');
    vi.advanceTimersByTime(10 * MINUTE);
    expect(text()).toBe('11m ago');
  });

  it.each([
    ['2024-06-12T00:00:00', '00:00'],
    ['2024-06-12T23:59:59', '23:59'],
    ['2024-06-13T00:00:00', '1d'],
    ['2024-06-13T16:00:00', '2d'],
    ['2024-06-11T23:00:00', '0d'],
    ['2024-06-08T09:00:00', '0d'],
  ])('a deadline at %s', (deadline, text) => expect(dates.dueIn(deadline)).toBe(text));

  it('ends a day with its last full second', () => {
    expect(dates.inADay('2024-06-12T23:59:59')).toBe(true);
    expect(dates.inADay('2024-06-12T23:59:59.500')).toBe(false);
  });

  it.each([
    ['en', 'Monday to Sunday', ['2024-06-09', '2024-06-10', '2024-06-16', '2024-06-17']],
    ['sc', 'Tuesday to Monday', ['2024-06-10', '2024-06-11', '2024-06-17', '2024-06-18']],
  ] as const)('counts a week in "%s" from %s', (language, _, days) => {
    speak(language);
    expect(days.map((day) => dates.inAWeek(`${day}T12:00`))).toEqual([false, true, true, false]);
  });

  it('names months in the language of the app', () => {
    expect(dates.formatDate('2024-06-12', 'MMM')).toBe('Jun');
    speak('sc');
    expect(dates.formatDate('2024-06-12', 'MMM')).toBe('6月');
  });

  it('answers whether a day lies long enough ago', () => {
    expect(dates.isSameOrBefore('2024-06-09T23:00:00', 3)).toBe(true);
    expect(dates.isSameOrBefore('2024-06-10T00:00:00', 3)).toBe(false);
    expect(dates.isSameOrBefore(undefined, 3)).toBe('-');
  });

  it('shows no date where there is none', () => {
    expect(dates.formatDate(undefined, 'YYYY')).toBe('');
    expect(dates.formatDate(null, 'YYYY')).toBe('');
    expect(dates.ago(undefined)).toBe('');
  });

  describe('periods', () => {
    const days = (period: { startDate: string; endDate: string }) =>
      [period.startDate, period.endDate].map((date) => dates.formatDate(date, 'YYYY-MM-DD HH:mm'));

    it('lists days back to the same date last year', () => {
      const list = dates.getLastYearOfDay();
      expect(list).toHaveLength(367); // with 29 February
      expect(list[0]).toMatchObject({ title: '12 Jun 2024', daysDesc: [] });
      expect(days(list.at(-1)!)).toEqual(['2023-06-12 00:00', '2023-06-12 00:00']);
      at('2025-06-12T10:00:00');
      expect(dates.getLastYearOfDay()).toHaveLength(366);
    });

    it.each(['en', 'sc'] as const)('lists weeks from Monday to Sunday in "%s"', (language) => {
      speak(language);
      const list = dates.getLastYearOfWeek();
      expect(list).toHaveLength(52);
      expect(days(list[0])).toEqual(['2024-06-10 00:00', '2024-06-16 00:00']);
      expect(list[0].title).toBe(`10-06-2024 ${language === 'en' ? 'to' : '至'} 16-06-2024`);
      expect(list[0].daysDesc.map((tick) => tick.dayDesc)).toEqual(['10-06', '12-06', '14-06', '16-06']);
      at('2024-06-16T10:00:00');
      expect(days(dates.getLastYearOfWeek()[0])).toEqual(['2024-06-17 00:00', '2024-06-23 00:00']);
    });

    it('lists months', () => {
      at('2024-03-31T10:00:00');
      const list = dates.getLastYearOfMonth(2);
      expect(list).toHaveLength(24);
      expect(days(list[1])).toEqual(['2024-02-01 00:00', '2024-02-29 00:00']);
      expect(list[1].title).toBe('Feb 2024');
      expect(list[1].daysDesc.map((tick) => tick.dayDesc)).toEqual(['01-02', '10-02', '20-02', '29-02']);
    });

    it('lists quarters from the one that holds a date', () => {
      const list = dates.getLastYearOfQuarter('2024-05-15');
      expect(list.map((quarter) => quarter.title)).toEqual(['Q2 2024', 'Q1 2024', 'Q4 2023', 'Q3 2023']);
      expect(days(list[0])).toEqual(['2024-04-01 00:00', '2024-06-30 00:00']);
      expect(list[0].daysDesc.map((tick) => tick.dayDesc)).toEqual(['Apr', 'May', 'Jun']);
    });

    it('labels them in Chinese', () => {
      speak('sc');
      const day = '2024-06-10';
      expect(
        (['day', 'month', 'quarter', 'quarterday'] as const).map((kind) =>
          dates.translateInfo(kind, day, day),
        ),
      ).toEqual(['2024年06月10日', '2024年06月', '2024 第2季度', '06月']);
    });
  });
});
