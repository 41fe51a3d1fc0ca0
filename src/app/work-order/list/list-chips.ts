import type { CodeDescription } from '../../core/session/descriptions';
import { anyOption, chipParameters, type ChipOption, type FilterChip } from '../chips/filter-chip';
import { handleOrderTypes } from '../order-types';
import type { TradeText } from '../trade-codes';
import type { PmsBuilding, Query } from '../work-order';

type Chips = readonly FilterChip[];

const unused = { isSelected: false, disabled: false };
const chooser = { ...unused, icon: 'arrow_drop_down' };
const toggle = { ...unused, type: 'simpleClick', icon: '' } as const;

/** The filters of both forms of the page. */
export const listChips: Chips = [
  {
    ...chooser,
    type: 'mulitSelect',
    key: 'orderTypes',
    label: 'WORK_ORDER.TYPE',
    options: [],
    multiSelectedOptions: [],
  },
  { ...chooser, type: 'simpleSelect', key: 'trade', label: 'WORK_ORDER.TRADE', options: [anyOption] },
  {
    ...chooser,
    type: 'mulitSelect',
    key: 'buildings',
    label: 'WORK_ORDER.BUILDING',
    options: [],
    multiSelectedOptions: [],
  },
  { ...toggle, key: 'isNearMiss', label: 'WORK_ORDER.HAZARD_DEFECT' },
  {
    ...chooser,
    type: 'calendar',
    key: 'creation',
    label: 'WORK_ORDER.CREATE_DATE',
    startParam: 'creationFromDate',
    endParam: 'creationToDate',
    modalSelectedRangeDate: null,
  },
  { ...toggle, key: 'assignedByMe', label: 'WORK_ORDER.ASSIGNED_BY_ME' },
  { ...toggle, key: 'scheduled', label: 'WORK_ORDER.SCHEDULED' },
];

/** Comes first in list mode; on the cards each status has a column. */
export const statusChip: FilterChip = {
  ...chooser,
  type: 'simpleSelect',
  key: 'status',
  label: 'WORK_ORDER.STATUS',
  options: [
    anyOption,
    { key: 'UNASSIGNED', label: 'WORK_ORDER.UNASSIGNED_LABEL' },
    { key: 'PENDING', label: 'WORK_ORDER.PENDING_LABEL' },
    { key: 'IN_PROGRESS', label: 'WORK_ORDER.INPROGRESS_LABEL' },
    { key: 'COMPLETED', label: 'WORK_ORDER.COMPLETED_LABEL' },
  ],
};

/** What the server is asked by; it knows order types by codes of their own. */
export function chipsQuery(chips: Chips): Query {
  const { orderTypes, ...others } = chipParameters(chips);
  return Array.isArray(orderTypes) ? { ...others, orderTypes: handleOrderTypes(orderTypes) } : others;
}

/** The trades to choose from, and the chosen one, in the language of the table. */
export function withTrades(chips: Chips, trades: readonly TradeText[]): Chips {
  const options: ChipOption[] = [
    anyOption,
    ...trades.map(({ code, description }) => ({ key: code, label: description || code })),
    { key: 'O', label: 'WORK_ORDER.OTHERS' },
  ];
  return chips.map((chip) => {
    if (chip.key !== 'trade' || chip.type !== 'simpleSelect') return chip;
    const chosen = options.find(({ key }) => key === chip.selectedOption?.key);
    if (!chosen || chosen === anyOption) return { ...chip, options };
    return { ...chip, options, selectedOption: chosen, label: chosen.label };
  });
}

export function withBuildingsAndTypes(
  chips: Chips,
  buildings: readonly PmsBuilding[],
  codes: readonly CodeDescription[],
): Chips {
  const options: Record<string, ChipOption[]> = {
    buildings: buildings.map(({ buildingID, name }) => ({ key: buildingID, label: name })),
    orderTypes: codes
      .filter(({ code }) => code === 'WORK_ORDER_TYPE')
      .map(({ value }) => ({ key: value, label: value })),
  };
  return chips.map((chip) => (chip.type === 'mulitSelect' ? { ...chip, options: options[chip.key] } : chip));
}

/** Chips kept from an earlier visit in place of their fresh ones. */
export function withKept(chips: Chips, kept: Chips): Chips {
  return chips.map((chip) => kept.find(({ key }) => key === chip.key) ?? chip);
}
