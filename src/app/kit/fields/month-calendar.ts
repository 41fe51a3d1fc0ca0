import { effect, type Provider, type Signal } from '@angular/core';
import { MAT_DATE_LOCALE, provideNativeDateAdapter } from '@angular/material/core';
import type { MatCalendar } from '@angular/material/datepicker';

/** The platform's month calendar as the kit uses it: in English, from Sunday. */
export const monthCalendarProviders: Provider[] = [
  provideNativeDateAdapter(),
  { provide: MAT_DATE_LOCALE, useValue: 'en-US' },
];

/** The calendar opens on the month of its first date only; a sheet keeps one calendar for every opening. */
export function followMonth(
  date: Signal<Date | null | undefined>,
  calendar: Signal<MatCalendar<Date>>,
): void {
  effect(() => {
    const shown = date();
    if (shown) calendar().activeDate = shown;
  });
}
