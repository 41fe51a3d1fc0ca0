import dayjs from 'dayjs';
import en from 'dayjs/locale/en';
import zhCn from 'dayjs/locale/zh-cn';
import zhHk from 'dayjs/locale/zh-hk';
import isBetween from 'dayjs/plugin/isBetween';
import isSameOrBefore from 'dayjs/plugin/isSameOrBefore';
import quarterOfYear from 'dayjs/plugin/quarterOfYear';
import type { Language } from '../language/language';

dayjs.extend(isBetween);
dayjs.extend(isSameOrBefore);
dayjs.extend(quarterOfYear);

export { dayjs };

/** Months, weekdays and the first day of the week. They aren't in the table of languages, which the start loads. */
export const dateLocales: Readonly<Record<Language, { readonly name: string }>> = { en, tc: zhHk, sc: zhCn };

/** Whatever the date library reads: ISO texts from the server, epoch milliseconds, date objects. */
export type DateInput = dayjs.ConfigType;
export type DateTime = dayjs.Dayjs;
export type DateUnit = dayjs.ManipulateType | dayjs.QUnitType;
