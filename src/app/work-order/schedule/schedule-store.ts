import { inject, Service } from '@angular/core';
import { CustomStorage } from '../../core/storage/custom-storage';
import { SCHEDULE } from '../../core/storage/shared-keys';
import type { WeekRange } from '../../kit/fields/weekly-calendar/calendar-week';
import { emptyTabs, type ScheduleTab, type ScheduleTabs } from './schedule-day';
import { isNobody, isTeammate, type ScheduleQuestion, type StatusOption } from './schedule-view';

type View = ScheduleQuestion['view'];
type Place = Pick<ScheduleQuestion, 'view' | 'day'>;

export interface KeptDay {
  /** Undefined when neither of them was kept. */
  readonly tabs?: ScheduleTabs;
  /** The statuses in which the orders were asked for. */
  readonly statuses?: readonly StatusOption[];
}

/**
 * What the schedule keeps for offline use, by view and day. A teammate's orders are neither kept nor found here: the keys
 * tell no person, and the user's own have them.
 */
@Service()
export class ScheduleStore {
  private readonly storage = inject(CustomStorage);

  async read(place: Place): Promise<KeptDay> {
    if (isTeammate(place.view)) return {};
    const [today, ongoing, statuses] = await Promise.all([
      this.storage.get<ScheduleTab>(listKey(0, place)),
      this.storage.get<ScheduleTab>(listKey(1, place)),
      this.storage.get<readonly StatusOption[]>(filterKey(place)),
    ]);
    const tabs = today || ongoing ? ([today ?? emptyTabs[0], ongoing ?? emptyTabs[1]] as const) : undefined;
    return { tabs, statuses };
  }

  keep(question: ScheduleQuestion, [today, ongoing]: ScheduleTabs): void {
    if (!isKept(question.view)) return;
    void this.storage.set(listKey(0, question), today);
    void this.storage.set(listKey(1, question), ongoing);
    void this.storage.set(filterKey(question), question.statuses);
  }

  async readDots(view: View, week: WeekRange): Promise<readonly number[]> {
    return (!isTeammate(view) && (await this.storage.get<readonly number[]>(dotKey(view, week)))) || [];
  }

  keepDots(view: View, week: WeekRange, dots: readonly number[]): void {
    if (isKept(view)) void this.storage.set(dotKey(view, week), dots);
  }
}

/** Once the user has signed out, nobody's empty days must not replace theirs. */
const isKept = (view: View) => !isTeammate(view) && !isNobody(view);

/** Names view and day in the changes that are made on orders opened from there. */
export const scheduleKey = (place: Place) => `${SCHEDULE}list:${nameOf(place)}`;

const nameOf = ({ view, day }: Place) => `${view.type}:${day.getTime()}`;
const listKey = (tab: number, place: Place) => `${SCHEDULE}list:${tab}:${nameOf(place)}`;
const filterKey = (place: Place) => `${SCHEDULE}filter:${nameOf(place)}`;
const dotKey = ({ type }: View, { startDate, endDate }: WeekRange) =>
  `${SCHEDULE}dot:${type}:${startDate.getTime()}:${endDate.getTime()}`;
