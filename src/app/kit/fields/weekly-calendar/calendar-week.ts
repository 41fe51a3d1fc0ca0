import { type DateFilter, englishDate } from '../english-date';

export interface CalendarDay {
  dayName: string;
  /** Two digits. */
  day: string;
  date: Date;
  selected: boolean;
  disabled: boolean;
  /** Has a dot. */
  isActive: boolean;
}

export interface WeekRange {
  startDate: Date;
  endDate: Date;
}

export interface SelectableDays {
  startDate: Date | null;
  endDate: Date | null;
  dateFilter: DateFilter;
}

export interface CalendarWeek {
  days: CalendarDay[];
  title: string;
  range: WeekRange;
  isPreviousDisabled: boolean;
  isNextDisabled: boolean;
  isTodayDisabled: boolean;
}

interface WeekContent extends SelectableDays {
  /** Any moment of the week. */
  anchor: Date;
  /** As dayjs writes the month over the days. */
  monthPattern: string;
  weekdaysText: readonly string[];
  selectedDate: Date | null;
  activeDates: readonly (Date | number)[];
}

export const isSameDay = (one: Date | number | null, other: Date | number | null): boolean =>
  one !== null && other !== null && englishDate(one).isSame(other, 'day');

export function isSelectable(date: Date, { startDate, endDate, dateFilter }: SelectableDays): boolean {
  const day = englishDate(date);
  const isInside =
    !(startDate && day.isBefore(startDate, 'day')) && !(endDate && day.isAfter(endDate, 'day'));
  return isInside && dateFilter(date);
}

/** The week, from Sunday, that the calendar shows. */
export function calendarWeek(content: WeekContent): CalendarWeek {
  const { anchor, monthPattern, weekdaysText, selectedDate, activeDates, startDate, endDate } = content;
  const sunday = englishDate(anchor).startOf('week');
  const days = weekdaysText.map((dayName, index) => {
    const day = sunday.add(index, 'day');
    const date = day.toDate();
    return {
      dayName,
      day: day.format('DD'),
      date,
      selected: isSameDay(date, selectedDate),
      disabled: !isSelectable(date, content),
      isActive: activeDates.some((active) => isSameDay(date, active)),
    };
  });
  const saturday = sunday.add(6, 'day');
  const today = new Date();
  return {
    days,
    title: sunday.format(monthPattern),
    range: { startDate: sunday.toDate(), endDate: saturday.toDate() },
    isPreviousDisabled: !!startDate && !sunday.isAfter(startDate, 'day'),
    isNextDisabled: !!endDate && !saturday.isBefore(endDate, 'day'),
    isTodayDisabled:
      isSameDay(selectedDate, today) && sunday.isSame(englishDate(today).startOf('week'), 'day'),
  };
}
