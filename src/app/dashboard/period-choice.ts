import { computed, linkedSignal } from '@angular/core';
import type { DateService } from '../core/date/date.service';
import type { PeriodKind, StatPeriod } from '../core/date/stat-period';
import type { DateSpan } from './date-count-series';

interface Options {
  readonly language: () => unknown;
  /** The kind to begin with. */
  readonly first: PeriodKind;
  readonly years?: number;
  readonly restarts?: () => unknown;
}

interface Chosen {
  readonly kind: PeriodKind;
  /** Of the period; without one it is the newest. */
  readonly startDate?: string;
}

/** The period that a chart shows: at first the newest of its kind, and so again after each restart. */
export class PeriodChoice {
  private readonly chosen;
  readonly kind;
  /** Oldest first, in the user's language. */
  readonly periods;
  readonly index;
  readonly period;
  /** As requests name it: a new object for each choice, so that the same period chosen again loads anew. */
  readonly span;

  constructor(dates: DateService, { language, first, years = 1, restarts = () => undefined }: Options) {
    this.chosen = linkedSignal<unknown, Chosen>({ source: restarts, computation: () => ({ kind: first }) });
    this.kind = computed(() => this.chosen().kind);
    this.periods = computed<readonly StatPeriod[]>(() => {
      language();
      restarts();
      const lists = {
        day: () => dates.getLastYearOfDay(years),
        week: () => dates.getLastYearOfWeek(years),
        month: () => dates.getLastYearOfMonth(years),
        quarter: () => dates.getLastYearOfQuarter(new Date(), years),
      };
      return lists[this.kind()]().toReversed();
    });
    this.index = computed(() => {
      const index = this.periods().findIndex(({ startDate }) => startDate === this.chosen().startDate);
      return index < 0 ? this.periods().length - 1 : index;
    });
    this.period = computed(() => this.periods()[this.index()]);
    const days = computed<DateSpan>(
      () => {
        const { startDate, endDate } = this.period();
        return { fromDate: startDate, toDate: dates.addDate(endDate, 1).toISOString() };
      },
      // Another language has other titles, not other days.
      { equal: (one, other) => one.fromDate === other.fromDate && one.toDate === other.toDate },
    );
    this.span = computed<DateSpan>(() => {
      this.chosen();
      return { ...days() };
    });
  }

  /** Shows the newest period of a kind. */
  chooseKind(kind: PeriodKind): void {
    this.chosen.set({ kind });
  }

  choose({ startDate }: StatPeriod): void {
    this.chosen.set({ kind: this.kind(), startDate });
  }
}
