import dayjs, { type ConfigType, type Dayjs } from 'dayjs';

/** Weeks from Sunday and English month names, whatever language the app is in. */
export const englishDate = (date?: ConfigType): Dayjs => dayjs(date).locale('en');

/** A day as a page may give it: a date or a text like "2027-03-05". */
export type DayInput = Date | string | null | undefined;
export const toDay = (day: DayInput): Date | null => (day ? englishDate(day).toDate() : null);

export type DateFilter = (date: Date) => boolean;
export const everyDate: DateFilter = () => true;
