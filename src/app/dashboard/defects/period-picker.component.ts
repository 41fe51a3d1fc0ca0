import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DateSheetComponent } from '../../core/date/date-sheet.component';
import type { PeriodKind } from '../../core/date/stat-period';
import { TquiArrowHeaderModule } from '../../kit/fields/arrow-header/tqui-arrow-header.module';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import type { SelectOption } from '../../kit/fields/select-option';
import { TquiSelectPopoverComponent } from '../../kit/fields/select-popover/tqui-select-popover.component';
import type { PeriodChoice } from '../period-choice';

/** I18n keys. */
const KINDS: Readonly<Record<PeriodKind, string>> = {
  day: 'DEFECT_REPORT.DAY',
  week: 'OVERVIEW.WEEK',
  month: 'OVERVIEW.MONTH',
  quarter: 'OVERVIEW.QUARTER',
};

/** Steps through days, weeks, months or quarters, or leaps to one: from a list, or from a calendar where there are many. */
@Component({
  selector: 'app-period-picker',
  imports: [
    DateSheetComponent,
    TquiArrowHeaderModule,
    TquiChipModule,
    TquiSelectPopoverComponent,
    TranslatePipe,
  ],
  template: `
    @let choice = period();
    <tqui-chip #chip icon="arrow_drop_down" [isSelected]="true" (chipClick)="kindMenu.open(chip.elRef)">{{
      kindTexts[choice.kind()] | translate
    }}</tqui-chip>
    <div #switcher>
      <tqui-arrow-header
        [currentIndex]="choice.index() - firstNear()"
        (currentIndexChange)="choice.choose(near()[$event])"
      >
        @for (each of near(); track each.startDate) {
          <tqui-arrow-header-item>
            <button type="button" (click)="hasCalendar() ? openCalendar() : periodMenu.open(switcher)">
              {{ each.title }}
            </button>
          </tqui-arrow-header-item>
        }
      </tqui-arrow-header>
    </div>

    <tqui-select-popover
      #kindMenu
      [options]="kinds()"
      [selectedOption]="{ key: choice.kind(), label: '' }"
      (selectedOptionChange)="choice.chooseKind($event.key)"
    />
    <tqui-select-popover
      #periodMenu
      [options]="listed()"
      [selectedOption]="{ key: choice.period().startDate, label: '' }"
      (selectedOptionChange)="chooseStart($event.key)"
    />
    <app-date-sheet
      confirmText="COMMON.DONE"
      [title]="isWeek() ? 'DEFECT_REPORT.SELECT_DATE_OF_WEEK' : 'COMMON.SELECT_DATE'"
      [startDate]="oldest()"
      [endDate]="newest()"
      [dateFilter]="dateFilter()"
      [hasTimePicker]="false"
      [(selectedDate)]="picked"
      (confirm)="closeCalendar()"
    />
  `,
  styleUrl: './period-picker.component.scss',
})
export class PeriodPickerComponent {
  private readonly translate = inject(TranslateService);
  private readonly calendar = viewChild.required(DateSheetComponent);

  readonly period = input.required<PeriodChoice>();

  protected readonly kindTexts = KINDS;
  protected readonly kinds = computed(() => {
    this.translate.currentLang();
    return (Object.keys(KINDS) as PeriodKind[]).map((key): SelectOption<PeriodKind> => ({
      key,
      label: this.translate.instant(KINDS[key]),
    }));
  });

  protected readonly isWeek = computed(() => this.period().kind() === 'week');
  protected readonly hasCalendar = computed(() => this.isWeek() || this.period().kind() === 'day');
  /** Newest first. */
  protected readonly listed = computed(() =>
    this.hasCalendar()
      ? []
      : this.period()
          .periods()
          .map(({ startDate: key, title: label }): SelectOption => ({ key, label }))
          .reverse(),
  );
  /** The period on show and its neighbours: two years have too many days to build them all. */
  protected readonly firstNear = computed(() => Math.max(0, this.period().index() - 1));
  protected readonly near = computed(() =>
    this.period()
      .periods()
      .slice(this.firstNear(), this.period().index() + 2),
  );

  protected readonly picked = signal(new Date());
  protected readonly dateFilter = computed(() => {
    const isWeek = this.isWeek();
    return (date: Date) => !isWeek || date.getDay() === 1;
  });
  protected readonly oldest = computed(() => new Date(this.period().periods()[0].startDate));
  protected readonly newest = computed(() => new Date(this.period().periods().at(-1)!.startDate));

  protected openCalendar(): void {
    this.picked.set(new Date(this.period().period().startDate));
    this.calendar().present();
  }

  protected closeCalendar(): void {
    this.chooseStart(this.picked().toISOString());
    this.calendar().dismiss();
  }

  protected chooseStart(start: string): void {
    const period = this.period()
      .periods()
      .find(({ startDate }) => startDate === start);
    if (period) this.period().choose(period);
  }
}
