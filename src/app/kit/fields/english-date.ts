import dayjs, { type ConfigType, type Dayjs } from 'dayjs';

/** Weeks from Sunday and English month names, whatever language the app is in. */
export const englishDate = (date?: ConfigType): Dayjs => dayjs(date).locale('en');

export type DateFilter = (date: Date) => boolean;
export const everyDate: DateFilter = () => true;
