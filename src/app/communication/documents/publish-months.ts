import type { DateOption, DateSelectOption } from '../../kit/fields/date-select/date-select-option';
import { TquiDateSelectUtils } from '../../kit/fields/date-select/date-select-utils';

export const anyMonth = { key: 'any', label: 'Any' };

/** "Any", then the months of this year and the two before, newest first. */
export function publishMonths(now = new Date()): DateSelectOption[] {
  const start = new Date(now.getFullYear() - 2, 1, 2);
  return [anyMonth, ...TquiDateSelectUtils.generateDateOptions(start, now, 1, 'month').reverse()];
}

/** The bound that stands for a month: an instant which lies in it in every time zone, to the hour. */
export const publishFromOf = ({ value }: DateOption): string => wholeHour(value);
export const publishToOf = ({ value }: DateOption): string =>
  wholeHour(new Date(value.getFullYear(), value.getMonth() + 1, 0));

/** The month of a bound. */
export function monthOf(bound: string): DateOption | undefined {
  if (!bound) return undefined;
  const [year, month] = bound.split('-').map(Number);
  return { type: 'date', value: new Date(year, month - 1, 2) };
}

export const isInOrder = (from: DateOption | undefined, to: DateOption | undefined): boolean =>
  !from || !to || from.value <= to.value;

const wholeHour = (date: Date) => `${date.toISOString().slice(0, 13)}:00:00.000Z`;
