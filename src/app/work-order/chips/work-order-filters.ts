import type { Query } from '../../core/requests/api';
import type { CodeDescription } from '../../core/session/descriptions';
import { orderStatuses } from '../order/order-status';
import { handleOrderTypes } from '../order/order-types';
import type { PmsBuilding } from '../order/work-order';
import type { TradeText } from '../staff/trade-codes';
import { anyOption, chipParameters, type ChipOption, type FilterChip } from './filter-chip';

type Chips = readonly FilterChip[];

const unused = { isSelected: false, disabled: false };
const toggle = { ...unused, type: 'simpleClick', icon: '' } as const;
const chooser = { ...unused, icon: 'arrow_drop_down' };
const multiChooser = { ...chooser, type: 'mulitSelect', options: [], multiSelectedOptions: [] } as const;

/** The filters that lists of work orders are made of, none of them in use. */
export const filters = {
  status: {
    ...chooser,
    type: 'simpleSelect',
    key: 'status',
    label: 'WORK_ORDER.STATUS',
    options: [
      anyOption,
      ...Object.entries(orderStatuses).map(([key, { label }]) => ({ key, label: `WORK_ORDER.${label}` })),
    ],
  },
  trade: {
    ...chooser,
    type: 'simpleSelect',
    key: 'trade',
    label: 'WORK_ORDER.TRADE',
    options: [anyOption],
  },
  buildings: { ...multiChooser, key: 'buildings', label: 'WORK_ORDER.BUILDING' },
  orderTypes: { ...multiChooser, key: 'orderTypes', label: 'WORK_ORDER.TYPE' },
  isNearMiss: { ...toggle, key: 'isNearMiss', label: 'WORK_ORDER.HAZARD_DEFECT' },
  assignedByMe: { ...toggle, key: 'assignedByMe', label: 'WORK_ORDER.ASSIGNED_BY_ME' },
  scheduled: { ...toggle, key: 'scheduled', label: 'WORK_ORDER.SCHEDULED' },
  creation: {
    ...chooser,
    type: 'calendar',
    key: 'creation',
    label: 'WORK_ORDER.CREATE_DATE',
    startParam: 'creationFromDate',
    endParam: 'creationToDate',
    modalSelectedRangeDate: null,
  },
} as const satisfies Record<string, FilterChip>;

/** What the server is asked by; it knows order types by codes of their own. */
export function chipsQuery(chips: Chips): Query {
  const { orderTypes, ...others } = chipParameters(chips);
  return Array.isArray(orderTypes) ? { ...others, orderTypes: handleOrderTypes(orderTypes) } : others;
}

/** The trades to choose from, and the chosen one, in the language of the table. */
export function withTrades(chips: Chips, trades: readonly TradeText[], ...others: ChipOption[]): Chips {
  const known = trades.map(({ code, description }) => ({ key: code, label: description || code }));
  const options = [anyOption, ...known, ...others];
  return chips.map((chip) => {
    if (chip.key !== 'trade' || chip.type !== 'simpleSelect') return chip;
    const chosen = options.find(({ key }) => key === chip.selectedOption?.key);
    if (!chosen || chosen === anyOption) return { ...chip, options };
    return { ...chip, options, selectedOption: chosen, label: chosen.label };
  });
}

/** A table that is missing, as after a start without a network, leaves its options as they were. */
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
  return chips.map((chip) =>
    chip.type === 'mulitSelect' && options[chip.key].length ? { ...chip, options: options[chip.key] } : chip,
  );
}
