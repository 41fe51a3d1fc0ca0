import {
  Component,
  computed,
  effect,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../core/button/tqui-button.module';
import { ModalSheetOptions } from '../../core/modal-sheet/modal-sheet-options';
import { TquiModalSheetComponent } from '../../core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../core/modal-sheet/tqui-modal-sheet.module';
import { TquiDateTimePickerComponent } from '../date-time-picker/tqui-date-time-picker.component';
import { type DateFilter, englishDate, everyDate, toDay } from '../english-date';
import { type CalendarDay, calendarWeek, isSameDay, isSelectable, type WeekRange } from './calendar-week';
import { TquiWeeklyCalendarItemComponent } from './tqui-weekly-calendar-item.component';

/** One week to pick a day from, with a month in a sheet for the days further away. The page writes the day back. */
@Component({
  selector: 'tqui-weekly-calendar',
  imports: [
    TquiButtonModule,
    TquiDateTimePickerComponent,
    TquiModalSheetModule,
    TquiWeeklyCalendarItemComponent,
    TranslatePipe,
  ],
  templateUrl: './tqui-weekly-calendar.component.html',
  styleUrl: './tqui-weekly-calendar.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-weekly-calendar' },
})
export class TquiWeeklyCalendarComponent extends ModalSheetOptions {
  readonly selectedDate = input<Date | null>(null);
  readonly activeDates = input<readonly (Date | number)[]>([]);
  readonly startDate = input(null, { transform: toDay });
  readonly endDate = input(null, { transform: toDay });
  readonly dateFilter = input<DateFilter>(everyDate);
  readonly todayText = input('Today');
  readonly modalTitle = input('Select Date');
  readonly doneText = input('Done');
  /** From Sunday; unless set, the initials in the app's language. */
  readonly weekdaysText = input<readonly string[]>();

  readonly selectedDateChange = output<Date | null>();
  /** Not for the first week shown. */
  readonly weekChange = output<WeekRange>();
  readonly datePickerPresent = output();
  readonly datePickerDismiss = output();

  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  /** A moment of the week shown: the selected day, until the user steps away from it. */
  private readonly anchor = linkedSignal<Date | null, Date>({
    source: this.selectedDate,
    computation: (selected, previous) => selected ?? previous?.value ?? new Date(),
  });

  private readonly monthPattern = translate('KIT.MONTH');
  private readonly initials = translate('KIT.WEEKDAYS');

  protected readonly datepickerDate = signal<Date | null>(null);
  /** Other inputs count from the next step, selection or new dots on. */
  protected readonly week = computed(() => {
    const shown = {
      anchor: this.anchor(),
      selectedDate: this.selectedDate(),
      activeDates: this.activeDates(),
      monthPattern: String(this.monthPattern()),
    };
    const initials = String(this.initials()).split(' ');
    return untracked(() =>
      calendarWeek({ ...shown, ...this.bounds(), weekdaysText: this.weekdaysText() ?? initials }),
    );
  });

  constructor() {
    super();
    let reported: WeekRange | undefined;
    effect(() => {
      const { range } = this.week();
      if (reported && !isSameDay(reported.startDate, range.startDate)) this.weekChange.emit(range);
      reported = range;
    });
  }

  present(): void {
    this.sheet().present();
  }

  dismiss(): void {
    this.sheet().dismiss();
  }

  next(): void {
    if (!this.week().isNextDisabled) this.move(1);
  }

  previous(): void {
    if (!this.week().isPreviousDisabled) this.move(-1);
  }

  protected pick({ date, disabled }: CalendarDay): void {
    if (!disabled) this.selectedDateChange.emit(date);
  }

  /** Shows today's week even when today can't be chosen. */
  protected goToToday(): void {
    const today = englishDate().startOf('day').toDate();
    if (isSelectable(today, this.bounds()) && !isSameDay(this.selectedDate(), today)) {
      this.selectedDateChange.emit(today);
    }
    this.anchor.set(today);
  }

  protected openMonth(): void {
    this.datepickerDate.set(this.selectedDate());
    this.present();
  }

  protected confirmMonth(): void {
    this.selectedDateChange.emit(this.datepickerDate());
    this.dismiss();
  }

  private move(weeks: number): void {
    this.anchor.update((anchor) => englishDate(anchor).add(weeks, 'week').toDate());
  }

  private bounds() {
    return { startDate: this.startDate(), endDate: this.endDate(), dateFilter: this.dateFilter() };
  }
}
