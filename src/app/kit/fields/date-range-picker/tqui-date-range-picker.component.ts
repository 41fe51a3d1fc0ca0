/*
 * Lets the user choose a period on a Material calendar. A tapped day goes through rangeAfterTap
 * with the page's current value, and the result leaves through valueChange. The value written back
 * then feeds the marked range and the month on screen. No half-made range is kept here, so without
 * the write-back each tap would be a first one.
 */
import { Component, computed, input, output, viewChild, ViewEncapsulation } from '@angular/core';
import { DateRange as CalendarRange, MatCalendar } from '@angular/material/datepicker';
import { type DateFilter, everyDate, toDay } from '../english-date';
import { followMonth, monthCalendarProviders } from '../month-calendar';
import { type DateRange, rangeAfterTap } from './date-range';

/** A month on which two taps choose a period. The page writes each step back. */
@Component({
  selector: 'tqui-date-range-picker',
  imports: [MatCalendar],
  template: `
    <mat-calendar
      class="tqui-date-range-picker__calendar"
      [selected]="marked()"
      [startAt]="value()?.start ?? null"
      [minDate]="startDate()"
      [maxDate]="endDate()"
      [dateFilter]="dateFilter()"
      (selectedChange)="pick($event)"
    />
  `,
  styleUrl: './tqui-date-range-picker.component.scss',
  encapsulation: ViewEncapsulation.None,
  providers: monthCalendarProviders,
  host: { class: 'tqui-date-range-picker' },
})
export class TquiDateRangePickerComponent {
  readonly startDate = input(null, { transform: toDay });
  readonly endDate = input(null, { transform: toDay });
  readonly dateFilter = input<DateFilter>(everyDate);
  readonly value = input<DateRange | null>(null);

  readonly valueChange = output<DateRange>();

  /**
   * The calendar marks a span only for an instance of Material's own range class. Two nulls mark
   * nothing.
   */
  protected readonly marked = computed(
    () => new CalendarRange(this.value()?.start ?? null, this.value()?.end ?? null),
  );

  private readonly calendar = viewChild.required<MatCalendar<Date>>(MatCalendar);

  constructor() {
    // The day tapped last: its month is the one on screen.
    const lastPicked = computed(() => this.value()?.end ?? this.value()?.start);
    // Both go in as signals: the view does not exist yet in the constructor, and reading the
    // required query here would throw.
    followMonth(lastPicked, this.calendar);
  }

  protected pick(day: Date | null): void {
    // With only the 10th chosen, a tap on the 5th emits the 5th to the 10th.
    if (day) this.valueChange.emit(rangeAfterTap(day, this.value()));
  }
}
