import type { BuildingCount, PatrolSummary, StatusCount } from '../patrol-history';

/**
 * Whole percentages that add up to 100: the largest remainders are rounded up, of equal ones the last. Without any
 * patrol there are none.
 */
export function maximumRemainder(counts: readonly StatusCount[]): ReadonlyMap<string, number> {
  const total = counts.reduce((sum, { count }) => sum + count, 0);
  if (!total) return new Map();
  const shares = counts.map(({ status, count }) => {
    const exact = (100 * count) / total;
    return { status, percentage: Math.floor(exact), remainder: exact % 1 };
  });
  const missing = 100 - shares.reduce((sum, { percentage }) => sum + percentage, 0);
  const byRemainder = shares.toSorted((one, other) => one.remainder - other.remainder);
  const raised = new Set(byRemainder.slice(byRemainder.length - missing));
  return new Map(shares.map((share) => [share.status, share.percentage + Number(raised.has(share))]));
}

/** In percent, with one decimal below and at the whole plan; more than planned is shown as 100. */
export function startedShare({
  actualStartedPatrolTotalCount: started,
  scheduledPatrolTotalCount: scheduled,
}: PatrolSummary): string {
  if (!scheduled) return '0';
  return started > scheduled ? '100' : ((100 * started) / scheduled).toFixed(1);
}

/** The largest number of all buildings: it fills its bar. */
export const longestBar = (buildings: readonly BuildingCount[]): number =>
  Math.max(1, ...buildings.flatMap(({ planNum, actualNum }) => [planNum, actualNum]));
