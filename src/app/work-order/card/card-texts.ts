import type { TranslateService } from '@ngx-translate/core';
import { dayjs } from '../../core/date/dayjs';
import { timeAgo } from '../../core/date/relative-time';
import { OvkStatus } from '../../core/settings/enumerations';
import { orderStatuses } from '../order/order-status';
import type { WorkOrder, WorkOrderCard } from '../order/work-order';
import { dateFormat } from '../order/work-order-detail';

/**
 * The card with the text of its time as of now. Whatever is about to be shown passes through here, stored cards and
 * those on screen when the language changes included: an old text would say "5m ago" for ever.
 */
export function withShownTime(
  card: WorkOrderCard,
  translate: Pick<TranslateService, 'instant'>,
  now = Date.now(),
): WorkOrderCard {
  const field = orderStatuses[card.ovkstatus]?.time;
  const time = field && card[field];
  if (!time) return { ...card, publishDateTimeShow: '', specificTime: false };
  const ago = timeAgo(time, now, 7);
  return {
    ...card,
    publishDateTimeShow: ago
      ? translate.instant(ago.key, { time: ago.time })
      : dayjs(time).format(dateFormat(false)),
    specificTime: !!ago,
  };
}

/** I18n key of the sentence around `publishDateTimeShow`, which it takes as `day`. */
export function reportTextKey({ ovkstatus, specificTime }: WorkOrderCard): string {
  if (!orderStatuses[ovkstatus]) return '';
  return `WORK_ORDER.${ovkstatus}${specificTime ? '_AGO' : ''}`;
}

/** Empty for a status that the app doesn't know. */
export function statusLabelKey(status: OvkStatus | undefined): string {
  const label = status && orderStatuses[status]?.label;
  return label ? `WORK_ORDER.${label}` : '';
}

/** "unassigned_red" once nobody has taken the order for three calendar days. */
export function reportColor({ ovkstatus, reportTime }: WorkOrder, now = Date.now()): string {
  const waits = !reportTime || dayjs(reportTime).isSameOrBefore(dayjs(now).subtract(3, 'day'), 'day');
  return ovkstatus === OvkStatus.Unassigned && waits ? 'unassigned_red' : (ovkstatus ?? '').toLowerCase();
}

/** Target start; with only an end the beginning of its day, and nothing for an order without a target. */
export function targetStartText({
  targetStartTime: start,
  targetCompletionTime: end,
  targetIncludeTime,
}: WorkOrder): string {
  if (!start && !end) return '';
  return (start ? dayjs(start) : dayjs(end).startOf('day')).format(dateFormat(targetIncludeTime));
}
