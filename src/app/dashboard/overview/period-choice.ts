import { computed, linkedSignal } from '@angular/core';
import type { DateService } from '../../core/date/date.service';
import type { StatPeriod } from '../../core/date/stat-period';
import type { DateSpan } from '../date-count-series';

export type ChartPeriod = 'week' | 'month' | 'quarter';

/** The period that a chart shows. It begins with the newest week, and does so again after each restart. */
export class PeriodChoice {
  readonly kind;
  /** Oldest first, in the user's language. */
  readonly periods;
  readonly index;
  readonly period;
  /** As requests name it. */
  readonly span;

  constructor(dates: DateService, language: () => unknown, restarts: () => unknown) {
    const newest = { week: 51, month: 11, quarter: 3 };
    this.kind = linkedSignal<unknown, ChartPeriod>({ source: restarts, computation: () => 'week' });
    this.periods = computed<readonly StatPeriod[]>(() => {
      language();
      restarts();
      const lists = {
        week: () => dates.getLastYearOfWeek(),
        month: () => dates.getLastYearOfMonth(),
        quarter: () => dates.getLastYearOfQuarter(new Date()),
      };
      return lists[this.kind()]().toReversed();
    });
    this.index = linkedSignal({
      source: () => [this.kind(), restarts()] as const,
      computation: ([kind]) => newest[kind],
    });
    this.period = computed(() => this.periods()[this.index()]);
    this.span = computed<DateSpan>(
      () => {
        const { startDate, endDate } = this.period();
        return { fromDate: startDate, toDate: dates.addDate(endDate, 1).toISOString() };
      },
      // Another language has other titles, not other days.
      { equal: (one, other) => one.fromDate === other.fromDate && one.toDate === other.toDate },
    );
  }
}
