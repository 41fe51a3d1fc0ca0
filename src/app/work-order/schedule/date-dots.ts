import { inject, Service, signal } from '@angular/core';
import { catchError, map, type Observable, of, tap } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { LatestRequest } from '../../core/requests/latest-request';
import { firstOf, Reach } from '../../core/requests/reach';
import type { WeekRange } from '../../kit/fields/weekly-calendar/calendar-week';
import { WorkOrderService } from '../work-order.service';
import { ScheduleStore } from './schedule-store';
import { isNobody, type ScheduleQuestion, viewParams } from './schedule-view';

/** The week, from Sunday, in which a day lies. */
export function weekOf(date: Date): WeekRange {
  const sunday = dayjs(date).startOf('day').day(0);
  return { startDate: sunday.toDate(), endDate: sunday.add(6, 'day').toDate() };
}

/** The days of the calendar's week that have orders. */
@Service({ autoProvided: false })
export class DateDots {
  private readonly workOrders = inject(WorkOrderService);
  private readonly store = inject(ScheduleStore);
  private readonly reach = inject(Reach);
  private readonly latest = new LatestRequest();

  readonly week = signal(weekOf(new Date()));
  /** In milliseconds. */
  readonly activeDates = signal<readonly number[]>([]);

  /** Without an answer, the dots are those that the device has kept. */
  async load(question: ScheduleQuestion, week = this.week()): Promise<void> {
    const { view } = question;
    this.week.set(week);
    const kept = () => this.store.readDots(view, week);
    const asked = this.ask(question, week).pipe(tap((dots) => this.store.keepDots(view, week, dots)));
    const found = this.reach.read(asked, kept).pipe(
      map(({ value }) => value),
      catchError(kept),
      tap((dots) => this.activeDates.set(dots)),
    );
    await firstOf(this.latest.ask(found));
  }

  /** The day's last order has gone. */
  remove({ view, day }: ScheduleQuestion): void {
    const dots = this.activeDates().filter((dot) => dot !== day.getTime());
    if (dots.length === this.activeDates().length) return;
    this.activeDates.set(dots);
    this.store.keepDots(view, this.week(), dots);
  }

  private ask(question: ScheduleQuestion, { startDate, endDate }: WeekRange): Observable<readonly number[]> {
    if (isNobody(question.view)) return of([]);
    return this.workOrders
      .getDateDotList({
        fromDate: startDate.toISOString(),
        toDate: endDate.toISOString(),
        ...viewParams(question, this.workOrders.staffMeInfo),
      })
      .pipe(map((dots) => dots.filter(({ showDot }) => showDot).map(({ date }) => Date.parse(date))));
  }
}
