import { afterRenderEffect, inject, Injectable, type Provider, type Signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { DateAdapter, NativeDateAdapter, provideNativeDateAdapter } from '@angular/material/core';
import { type MatCalendar, MatDatepickerIntl } from '@angular/material/datepicker';
import { TranslateService } from '@ngx-translate/core';

/** In every language weeks run from Sunday, and a day is shown by its number alone. */
@Injectable()
class CalendarDates extends NativeDateAdapter {
  override getDateNames(): string[] {
    return Array.from({ length: 31 }, (_, index) => String(index + 1));
  }

  override getFirstDayOfWeek(): number {
    return 0;
  }
}

/** What is read aloud in the calendar. It also has the calendar follow the page's language. */
@Injectable()
class CalendarTexts extends MatDatepickerIntl {
  constructor() {
    super();
    const dates = inject<DateAdapter<Date>>(DateAdapter);
    inject(TranslateService)
      .stream('KIT.CALENDAR')
      .pipe(takeUntilDestroyed())
      .subscribe((text: Record<string, string>) => {
        this.prevMonthLabel = text['PREVIOUS_MONTH'];
        this.nextMonthLabel = text['NEXT_MONTH'];
        this.prevYearLabel = text['PREVIOUS_YEAR'];
        this.nextYearLabel = text['NEXT_YEAR'];
        this.prevMultiYearLabel = text['PREVIOUS_YEARS'];
        this.nextMultiYearLabel = text['NEXT_YEARS'];
        this.switchToMonthViewLabel = text['CHOOSE_DATE'];
        this.switchToMultiYearViewLabel = text['CHOOSE_MONTH'];
        dates.setLocale(document.documentElement.lang || 'en');
        this.changes.next();
      });
  }

  override formatYearRangeLabel = this.formatYearRange;
}

/** The platform's month calendar as the kit uses it. */
export const monthCalendarProviders: Provider[] = [
  provideNativeDateAdapter(),
  { provide: DateAdapter, useClass: CalendarDates },
  { provide: MatDatepickerIntl, useClass: CalendarTexts },
];

/** The calendar opens on the month of its first date only; a sheet keeps one calendar for every opening. */
export function followMonth(
  date: Signal<Date | null | undefined>,
  calendar: Signal<MatCalendar<Date>>,
): void {
  // Once the calendar has its limits of today: it shows no month beyond them.
  afterRenderEffect(() => {
    const shown = date();
    if (shown) calendar().activeDate = shown;
  });
}
