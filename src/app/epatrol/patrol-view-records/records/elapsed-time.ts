import { dayjs } from '../../../core/date/dayjs';
import type { PatrolListItem } from '../patrol-history';

const DAY = 86_400;
const LONGEST = 999 * DAY;

/** "1h2m5s", without the parts that are zero; "-" when all are. */
export function timeInit(seconds: number): string {
  const parts = [
    [Math.floor(seconds / DAY), 'd'],
    [Math.floor((seconds % DAY) / 3600), 'h'],
    [Math.floor((seconds % 3600) / 60), 'm'],
    [seconds % 60, 's'],
  ] as const;
  return parts.map(([count, letter]) => (count ? `${count}${letter}` : '')).join('') || '-';
}

/** How far a patrol was from its plan: "-1m30s", "+1h2m5s", "--" on the second; empty when one of the times is unknown. */
export function elapsedThresholdTime(patrol: PatrolListItem): string {
  const { totalActualTime, totalPlanTime, thresholdTime } = patrol;
  const late = toNumber(totalActualTime) - 60 * toNumber(totalPlanTime);
  if (Number.isNaN(late)) return '';
  if (late <= 0) return `-${timeInit(-late)}`;
  const isEndless = late > LONGEST && late > 60 * toNumber(thresholdTime);
  return isEndless ? '+>999d' : `+${timeInit(late)}`;
}

export const elapsedTime = ({ totalActualTime }: PatrolListItem): string =>
  timeInit(toNumber(totalActualTime));

/** Whole periods of 24 hours from the start to the end. */
export function addDay({ patrolStartDate, patrolEndDate }: PatrolListItem): number {
  if (!patrolStartDate || !patrolEndDate) return 0;
  return Math.max(0, dayjs(patrolEndDate).diff(patrolStartDate, 'day')) || 0;
}

const toNumber = (value?: number | string | null) => (value === undefined ? NaN : Number(value));
