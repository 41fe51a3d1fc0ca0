import type { ManipulateType } from 'dayjs';
import { englishDate } from '../english-date';
import type { DateOption } from './date-select-option';

export const TquiDateSelectUtils = {
  /** Dates from the start up to the end, which is never among them, each `amount` units (1 at least) after the last. */
  generateDateOptions(start: Date, end: Date, amount: number, unit: ManipulateType): DateOption[] {
    const options: DateOption[] = [];
    for (let date = englishDate(start); date.isBefore(end); date = date.add(amount, unit)) {
      options.push({ type: 'date', value: date.toDate() });
    }
    return options;
  },
};
