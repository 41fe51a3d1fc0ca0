/*
 * Shows the date controls of the kit, each tied to a signal that it reads as input and writes back
 * on change. Nothing links the controls to one another: period, month, moment and range move on
 * their own.
 */
import { Component, signal } from '@angular/core';
import { TquiArrowHeaderModule } from '../../kit/fields/arrow-header/tqui-arrow-header.module';
import type { DateRange } from '../../kit/fields/date-range-picker/date-range';
import { TquiDateRangePickerModule } from '../../kit/fields/date-range-picker/tqui-date-range-picker.module';
import type { DateSelectOption } from '../../kit/fields/date-select/date-select-option';
import { TquiDateSelectUtils } from '../../kit/fields/date-select/date-select-utils';
import { TquiDateSelectModule } from '../../kit/fields/date-select/tqui-date-select.module';
import { TquiDateTimePickerModule } from '../../kit/fields/date-time-picker/tqui-date-time-picker.module';
import { sampleTexts } from './sample-texts';

/**
 * The required message depends on moment alone: while it is null the picker gets the error, and
 * the first chosen date clears it. The output uses optional chaining because the range, or either
 * end of it, can be missing, and that end then prints as nothing.
 */
@Component({
  selector: 'app-gallery-dates',
  imports: [TquiArrowHeaderModule, TquiDateRangePickerModule, TquiDateSelectModule, TquiDateTimePickerModule],
  template: `
    <tqui-arrow-header [currentIndex]="period()" (currentIndexChange)="period.set($event)">
      @for (week of [1, 2, 3]; track week) {
        <tqui-arrow-header-item [title]="texts().period">0{{ week }}-01-2027</tqui-arrow-header-item>
      }
    </tqui-arrow-header>
    <tqui-date-select
      [options]="months"
      [selectedOption]="month()"
      [placeholder]="texts().placeholder"
      (selectedOptionChange)="month.set($event)"
    />
    <tqui-date-time-picker
      class="card"
      [value]="moment()"
      [errorMessage]="moment() ? '' : texts().required"
      (valueChange)="moment.set($event)"
    />
    <tqui-date-range-picker class="card" [value]="range()" (valueChange)="range.set($event)" />
    <output>{{ range()?.start?.toDateString() }} to {{ range()?.end?.toDateString() }}</output>
  `,
  styles: `
    .card {
      margin-bottom: var(--space-3);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }
  `,
})
export class DatesSectionComponent {
  protected readonly texts = sampleTexts();
  protected readonly period = signal(1);
  /**
   * The hand-written 'Any' entry comes ahead of the generated ones. Months count from 0 in Date,
   * so the bounds are 2 January 2026 and 1 January 2027. The list is built once and is not rebuilt
   * when the language changes.
   */
  protected readonly months: DateSelectOption[] = [
    { key: 'any', label: 'Any' },
    ...TquiDateSelectUtils.generateDateOptions(new Date(2026, 0, 2), new Date(2027, 0, 1), 1, 'month'),
  ];
  protected readonly month = signal<DateSelectOption | null>(null);
  protected readonly moment = signal<Date | null>(null);
  /**
   * Starts filled, from 10 to 18 March 2027, unlike month and moment, which start as null.
   */
  protected readonly range = signal<DateRange | null>({
    start: new Date(2027, 2, 10),
    end: new Date(2027, 2, 18),
  });
}
