import { englishDate } from '../english-date';
import type { AnyOption } from '../select-option';

export interface DateOption {
  type: 'date';
  value: Date;
  disabled?: boolean;
}

export type DateSelectOption = DateOption | AnyOption;

const isDateOption = (option: DateSelectOption): option is DateOption =>
  'type' in option && option.type === 'date';

/** The option as the list shows it. Dates of the same instant get the same key. */
export function listOption(option: DateSelectOption, dateFormat: string): AnyOption {
  if (!isDateOption(option)) return option;
  return {
    key: `tqui-date-select-date-option-${option.value.toISOString()}`,
    label: englishDate(option.value).format(dateFormat),
    disabled: option.disabled,
  };
}
