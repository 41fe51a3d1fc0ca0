import dayjs from 'dayjs';
import 'dayjs/locale/zh-cn';
import 'dayjs/locale/zh-hk';
import isBetween from 'dayjs/plugin/isBetween';
import isSameOrBefore from 'dayjs/plugin/isSameOrBefore';
import quarterOfYear from 'dayjs/plugin/quarterOfYear';

dayjs.extend(isBetween);
dayjs.extend(isSameOrBefore);
dayjs.extend(quarterOfYear);

export { dayjs };

/** Whatever the date library reads: ISO texts from the server, epoch milliseconds, date objects. */
export type DateInput = dayjs.ConfigType;
export type DateTime = dayjs.Dayjs;
export type DateUnit = dayjs.ManipulateType | dayjs.QUnitType;
