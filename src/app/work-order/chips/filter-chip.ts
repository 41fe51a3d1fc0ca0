import type { TranslateService } from '@ngx-translate/core';
import { type DateInput, dayjs } from '../../core/date/dayjs';
import type { Query } from '../../core/requests/api';
import type { DateRange } from '../../kit/fields/date-range-picker/date-range';
import type { SelectOption } from '../../kit/fields/select-option';
import { dateFormat } from '../order/work-order-detail';

/** The key goes into the request, the label is an i18n key or a text. */
export type ChipOption = SelectOption<string | number>;

interface Chip {
  /** The request parameter that the chip sets. */
  readonly key: string;
  /** An i18n key, or the label of the option chosen in a single choice. */
  readonly label: string;
  /** The chip filters now. */
  readonly isSelected: boolean;
  readonly disabled: boolean;
  readonly icon: string;
}

interface ToggleChip extends Chip {
  readonly type: 'simpleClick';
}

interface SelectChip extends Chip {
  readonly type: 'simpleSelect';
  /** `anyOption` comes first. */
  readonly options: readonly ChipOption[];
  readonly selectedOption?: ChipOption | null;
}

interface MultiSelectChip extends Chip {
  readonly type: 'mulitSelect';
  readonly options: readonly ChipOption[];
  readonly multiSelectedOptions: readonly ChipOption[];
}

interface CalendarChip extends Chip {
  readonly type: 'calendar';
  /** The request parameters for the first day and for the day after the last one. */
  readonly startParam: string;
  readonly endParam: string;
  readonly modalSelectedRangeDate: DateRange | null;
  readonly startDateLabel?: string | null;
  readonly endDateLabel?: string | null;
}

/** One filter above a list of work orders, with what is chosen in it. */
export type FilterChip = ToggleChip | SelectChip | MultiSelectChip | CalendarChip;

/** Ends a single choice. */
export const anyOption: ChipOption = { key: 'any', label: 'WORK_ORDER.ANY' };

export function withOption(chip: SelectChip, option: ChipOption, ownLabel: string): SelectChip {
  const isSelected = option.key !== anyOption.key;
  return { ...chip, isSelected, selectedOption: option, label: isSelected ? option.label : ownLabel };
}

export function withOptions(chip: MultiSelectChip, chosen: readonly ChipOption[]): MultiSelectChip {
  return { ...chip, isSelected: chosen.length > 0, multiSelectedOptions: chosen };
}

export function withRange(chip: CalendarChip, range: DateRange | null): CalendarChip {
  const day = (date: DateInput) => dayjs(date).format(dateFormat(false));
  return {
    ...chip,
    isSelected: !!range,
    modalSelectedRangeDate: range,
    startDateLabel: range && day(range.start),
    endDateLabel: range && day(range.end ?? range.start),
  };
}

export function withoutFilter(chip: FilterChip, ownLabel: string): FilterChip {
  if (!chip.isSelected) return chip;
  switch (chip.type) {
    case 'simpleSelect':
      return { ...chip, isSelected: false, selectedOption: null, label: ownLabel };
    case 'mulitSelect':
      return withOptions(chip, []);
    case 'calendar':
      return withRange(chip, null);
    default:
      return { ...chip, isSelected: false };
  }
}

/** What the selected chips ask the server for. */
export function chipParameters(chips: readonly FilterChip[]): Query {
  return Object.assign({}, ...chips.filter(({ isSelected }) => isSelected).map(parametersOf));
}

function parametersOf(chip: FilterChip): Query {
  switch (chip.type) {
    case 'simpleSelect':
      return { [chip.key]: chip.selectedOption?.key };
    case 'mulitSelect':
      return { [chip.key]: chip.multiSelectedOptions.map(({ key }) => key) };
    case 'calendar': {
      const range = chip.modalSelectedRangeDate;
      if (!range) return {};
      const dayAfter = dayjs(range.end ?? range.start).add(1, 'day');
      return {
        [chip.startParam]: dayjs(range.start).toISOString(),
        [chip.endParam]: dayAfter.toISOString(),
      };
    }
    default:
      return { [chip.key]: true };
  }
}

/** What stands on the chip. */
export function chipText(chip: FilterChip, translate: Pick<TranslateService, 'instant'>): string {
  if (chip.type === 'calendar' && chip.startDateLabel) {
    const { startDateLabel: start, endDateLabel: end } = chip;
    return start === end ? start : translate.instant('WORK_ORDER.START_TO_END', { start, end });
  }
  const chosen = chip.type === 'mulitSelect' ? chip.multiSelectedOptions.length : 0;
  return translate.instant(chip.label) + (chosen ? `: ${chosen}` : '');
}
