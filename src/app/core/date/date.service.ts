import { DestroyRef, inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { getLocalItem } from '../settings/local-item';
import { isLanguage } from '../language/language';
import { dateLocales, type DateInput, type DateTime, type DateUnit, dayjs } from './dayjs';
import { daysLeft, type RelativeTime, timeAgo } from './relative-time';
import {
  lastDays,
  lastMonths,
  lastQuarters,
  lastWeeks,
  type PeriodLabel,
  type PeriodLabelKind,
  type StatPeriod,
} from './stat-period';

const DAY = 'DD-MM-YYYY';
const MINUTE = 60_000;

// A day's last moment is 23:59:59.000: the half second after it belongs to no day.
const lastSecond = (date: DateTime) => date.endOf('day').millisecond(0);

/** Dates and their texts, all in the device's local time. */
@Service()
export class DateService {
  private readonly translate = inject(TranslateService);
  private readonly label: PeriodLabel = (kind, from, to) => this.translateInfo(kind, from, to);
  private readonly minutes = signal(0);

  constructor() {
    const follow = (language: string | null) =>
      this.localeLang(dateLocales[isLanguage(language) ? language : 'en'].name);
    follow(this.translate.getCurrentLang());
    this.translate.onLangChange.subscribe(({ lang }) => follow(lang));
    // After a night in the pocket, too: a phone that wakes up catches up on its timers.
    const clock = setInterval(() => this.minutes.update((count) => count + 1), MINUTE);
    inject(DestroyRef).onDestroy(() => clearInterval(clock));
  }

  /** Sets the library's global locale: "en", "zh-hk" or "zh-cn". */
  localeLang(locale: string): void {
    dayjs.locale(locale);
  }

  toLocalDate(date: DateInput): DateTime {
    return dayjs(date);
  }

  /** The date in the pattern; an absent date gives an empty text, not the current time. */
  formatDate(date: DateInput, pattern: string): string {
    return date === null || date === undefined || date === '' ? '' : dayjs(date).format(pattern);
  }

  isExpired(date: DateInput): boolean {
    return dayjs(date).isBefore(dayjs());
  }

  /** Whether the date's day lies at least `days` days before today; "-" without a date. */
  isSameOrBefore(date: DateInput, days: number): boolean | '-' {
    return date ? dayjs(date).isSameOrBefore(dayjs().subtract(days, 'day'), 'day') : '-';
  }

  inADay(date: DateInput): boolean {
    const today = dayjs().startOf('day');
    return dayjs(date).isBetween(today, lastSecond(today), null, '[]');
  }

  /** From the second day of this week to the first one of the next, as the language begins its weeks. */
  inAWeek(date: DateInput): boolean {
    const second = dayjs().startOf('week').add(1, 'day');
    return dayjs(date).isBetween(second, lastSecond(second.add(6, 'day')), null, '[]');
  }

  isExceedWeek(date: DateInput): boolean {
    return dayjs().diff(date, 'day') > 7;
  }

  /** From `a` to `b` in whole units. */
  getDateDiff(a: DateInput, b: DateInput, unit: DateUnit = 'day'): number {
    return dayjs(b).diff(a, unit);
  }

  addDate(date: DateInput, amount: number, unit: DateUnit = 'day'): DateTime {
    return dayjs(date).add(amount, unit as dayjs.ManipulateType);
  }

  /**
   * "5m ago", or the date from `days` days on. Told in the current language: templates and computed values that ask here
   * follow when it changes, and as time goes by.
   */
  ago(date: DateInput, days = 7): string {
    this.minutes();
    const ago = timeAgo(date, dayjs(), days);
    return ago ? this.told(ago) : this.formatDate(date, DAY);
  }

  /** A deadline's time when it falls due today, else the days left. Follows the language as `ago` does. */
  dueIn(deadline: DateInput): string {
    this.minutes();
    if (!deadline) return '';
    return this.inADay(deadline)
      ? this.formatDate(deadline, 'HH:mm')
      : this.told(daysLeft(deadline, dayjs()));
  }

  getLastYearOfDay(years = 1): StatPeriod[] {
    return lastDays(dayjs(), years, this.label);
  }

  getLastYearOfWeek(years = 1): StatPeriod[] {
    return lastWeeks(dayjs(), years, this.label);
  }

  getLastYearOfMonth(years = 1): StatPeriod[] {
    return lastMonths(dayjs(), years, this.label);
  }

  getLastYearOfQuarter(date: DateInput, years = 1): StatPeriod[] {
    return lastQuarters(date, years, this.label);
  }

  /** The label of a period, or of a tick inside one. */
  translateInfo(
    kind: PeriodLabelKind,
    from: DateInput,
    to: DateInput,
    language = getLocalItem('cLan'),
  ): string {
    const english = language === 'en';
    const start = dayjs(from);
    switch (kind) {
      case 'day':
        return english ? start.locale('en').format('DD MMM YYYY') : start.format(this.chinese('YYYY MM DD'));
      case 'week':
        return `${start.format(DAY)} ${this.word('COMMON.TO')} ${dayjs(to).format(DAY)}`;
      case 'month':
        return english ? start.locale('en').format('MMM YYYY') : start.format(this.chinese('YYYY MM'));
      case 'quarter':
        return this.translate.instant('OVERVIEW.Q_NUMBER_YEAR', {
          qnumber: start.quarter(),
          qyear: start.year(),
        });
      case 'weekday':
      case 'monthday':
        return start.format('DD-MM');
      case 'quarterday':
        return english ? start.locale('en').format('MMM') : start.format(this.chinese('MM'));
      default:
        return '';
    }
  }

  /** "YYYY MM" becomes year digits, the word for year, month digits, the word for month. */
  private chinese(pattern: string): string {
    const words: Record<string, string> = {
      YYYY: 'OVERVIEW.YEAR',
      MM: 'OVERVIEW.MONTH',
      DD: 'DEFECT_REPORT.DAY',
    };
    return pattern
      .split(' ')
      .map((digits) => `${digits}[${this.word(words[digits])}]`)
      .join('');
  }

  private word(key: string): string {
    return this.translate.instant(key);
  }

  private told({ key, time }: RelativeTime): string {
    this.translate.currentLang();
    return this.translate.instant(key, { time });
  }
}
