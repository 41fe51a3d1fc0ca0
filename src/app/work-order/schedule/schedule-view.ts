import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import type { Query } from '../../core/requests/api';
import { type OvkStatus, TradeTypeIcon } from '../../core/settings/enumerations';
import type { SelectOption } from '../../kit/fields/select-option';
import type { FilterOption, FilterSelection } from '../filter-section/filter-option';
import type { StaffMeInfo } from '../staff/staff-me-info';
import type { ToolbarLeftInfo } from '../toolbar/toolbar-left-info';

const TRADE_COLOR = '#796F58';
const HAZARD_COLOR = '#F03738';
const HAZARD_TITLE = 'SCHEDULE.HAZARD_DEFECTS';
const HAZARD_ICON = 'report';

/** The user as the schedule's views need them; `tradeDesc` is the text of their trade. */
export interface Viewer {
  readonly staff: StaffMeInfo;
  readonly displayName: string;
  readonly tradeDesc: string;
}

/** A status in the filter, in the form in which the device has always kept the selection. */
export interface StatusOption extends SelectOption<OvkStatus> {
  value: OvkStatus;
}

/** Whose orders are shown, on which day and in which statuses. */
export interface ScheduleQuestion {
  readonly view: FilterSelection;
  readonly day: Date;
  readonly statuses: readonly StatusOption[];
}

export const ownView = ({ staff, displayName }: Viewer): FilterSelection => ({
  type: 'user',
  value: staff.staffId,
  name: displayName,
});

export const isTeammate = (view: FilterSelection): boolean => view.type === 'user' && !view.value;

/** A user who isn't staff has no orders. Asked without a person, the server would send everybody's. */
export const isNobody = ({ type, value }: FilterSelection): boolean =>
  type === 'user' && Array.isArray(value) && !value.length;

export function filterOptions(
  { staff, displayName: name, tradeDesc: desc }: Viewer,
  translate: (key: string, params?: object) => string,
): FilterOption[] {
  return [
    {
      type: 'trade',
      value: 'assign',
      title: translate('SCHEDULE.BUILDER_WORK_ORDER', { desc }),
      icon: tradeIcon(staff),
      color: TRADE_COLOR,
    },
    { type: 'hazard', value: true, title: HAZARD_TITLE, icon: HAZARD_ICON, color: HAZARD_COLOR },
    { type: 'user', value: staff.staffId, title: 'WORK_ORDER.MY_WORK_ORDERS', color: '', name },
  ];
}

export function toolbarInfo(view: FilterSelection, { staff, tradeDesc }: Viewer): ToolbarLeftInfo {
  switch (view.type) {
    case 'trade':
      return { type: 'trade', title: tradeDesc, color: TRADE_COLOR, icon: tradeIcon(staff) };
    case 'hazard':
      return {
        type: 'hazard',
        title: HAZARD_TITLE,
        color: HAZARD_COLOR,
        icon: HAZARD_ICON,
        translate: true,
      };
    case 'user': {
      const { name = '' } = view;
      const person = { type: 'user', color: getAvatarColor(name), nameAddr: getNameInitials(name) };
      return isTeammate(view)
        ? { ...person, title: name }
        : { ...person, title: 'WORK_ORDER.ME', translate: true };
    }
  }
}

/** What the orders and the dots of the calendar are both asked by. */
export function viewParams({ view, statuses }: ScheduleQuestion, { tradeCode }: StaffMeInfo): Query {
  return {
    followUpBy: view.type === 'user' ? (view.value ?? view.staffId) : null,
    trade: (view.type === 'trade' && tradeCode) || null,
    status: statuses.map(({ value }) => value),
    isNearMiss: view.type === 'hazard' || null,
  };
}

const tradeIcon = ({ tradeCode }: StaffMeInfo): string =>
  (TradeTypeIcon as Readonly<Record<string, string>>)[tradeCode] ?? '';
