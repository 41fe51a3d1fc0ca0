/*
 * Shows the weekly calendar with a chosen day, active dates and a fixed range, writes day changes
 * back, and logs each week change in the output.
 */
import { Component, signal } from '@angular/core';
import { TquiWeeklyCalendarModule } from '../../kit/fields/weekly-calendar/tqui-weekly-calendar.module';

@Component({
  selector: 'app-gallery-weekly-calendar',
  imports: [TquiWeeklyCalendarModule],
  template: `
    <tqui-weekly-calendar
      [selectedDate]="day()"
      [activeDates]="dots"
      [startDate]="start"
      [endDate]="end"
      (selectedDateChange)="day.set($event)"
      (weekChange)="
        weeks.set([...weeks(), $event.startDate.toDateString() + ' to ' + $event.endDate.toDateString()])
      "
    />
    <output>{{ weeks().join(' | ') }}</output>
  `,
})
export class WeeklyCalendarSectionComponent {
  protected readonly day = signal<Date | null>(new Date(2026, 10, 25));
  /**
   * Mixes a timestamp with a Date at 15:00. Months count from 0, so these are 24 November and 1
   * December 2026.
   */
  protected readonly dots = [new Date(2026, 10, 24).getTime(), new Date(2026, 11, 1, 15)];
  /**
   * With end, this spans 20 October 2026 to 10 February 2027.
   */
  protected readonly start = new Date(2026, 9, 20);
  protected readonly end = new Date(2027, 1, 10);
  protected readonly weeks = signal<string[]>([]);
}
