/*
 * Joins a month calendar and a time part into one date. Each pick is combined with the current
 * `value` by `onDay`, `atHour` or `atMinute` and emitted as a whole date. Nothing is stored here,
 * so a second pick builds on the old value until the parent has passed the new one in.
 */
import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { MatCalendar } from '@angular/material/datepicker';
import { type DateFilter, everyDate, toDay } from '../english-date';
import { followMonth, monthCalendarProviders } from '../month-calendar';
import { atHour, atMinute, onDay } from './compose-date';
import { TquiDateTimePickerTimeComponent } from './tqui-date-time-picker-time.component';

/** A month to pick the day from and, under it, the time. The page writes the result back. */
@Component({
  selector: 'tqui-date-time-picker',
  imports: [MatCalendar, TquiDateTimePickerTimeComponent],
  templateUrl: './tqui-date-time-picker.component.html',
  styleUrl: './tqui-date-time-picker.component.scss',
  encapsulation: ViewEncapsulation.None,
  providers: monthCalendarProviders,
  host: { class: 'tqui-date-time-picker' },
})
export class TquiDateTimePickerComponent {
  readonly value = input<Date | null>(null);
  /**
   * `toDay` turns a missing or empty limit into null and a text into a `Date`.
   */
  readonly startDate = input(null, { transform: toDay });
  readonly endDate = input(null, { transform: toDay });
  readonly dateFilter = input<DateFilter>(everyDate);
  readonly hasTimePicker = input(true);
  readonly errorMessage = input<string | null>();

  readonly valueChange = output<Date>();

  readonly isError = computed(() => !!this.errorMessage());

  private readonly calendar = viewChild.required<MatCalendar<Date>>(MatCalendar);

  constructor() {
    followMonth(this.value, this.calendar);
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Runs again only when the message changes: passing the same text once more doesn't scroll.
    effect(() => {
      // The line with the message has to be there first.
      if (this.errorMessage()) setTimeout(() => host.scrollIntoView({ block: 'end' }));
    });
  }

  protected pickDay(day: Date | null): void {
    // A null from the calendar emits nothing, so the date can't be emptied from here.
    if (day) this.valueChange.emit(onDay(day, this.value()));
  }

  protected setHour(hour: number): void {
    this.valueChange.emit(atHour(hour, this.value()));
  }

  protected setMinute(minute: number): void {
    this.valueChange.emit(atMinute(minute, this.value()));
  }
}
