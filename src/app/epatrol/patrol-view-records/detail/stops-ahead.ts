import type { PatrolCheckIn, PatrolPlan } from '../patrol-history';

/** A planned stop that a running patrol hasn't reached. */
export interface StopAhead {
  readonly plan: PatrolPlan;
  readonly isNext: boolean;
}

export const isInactive = ({ status }: PatrolPlan): boolean => status === 'I';

/** The rest of the route after the last check-in; before the first one, from the first stop in use on. */
export function stopsAhead(checkIns: readonly PatrolCheckIn[], plans: readonly PatrolPlan[]): StopAhead[] {
  const reached = lastVisit(checkIns, plans);
  const begin =
    reached ??
    Math.max(
      0,
      plans.findIndex((plan) => !isInactive(plan)),
    ) - 1;
  const ahead = plans.slice(begin + 1);
  const next = ahead.findIndex((plan) => !isInactive(plan));
  return ahead.map((plan, index) => ({ plan, isNext: index === next }));
}

/**
 * The place on the route of the last completed check-in. A route may pass one location several times; the check-ins and
 * the missed stops before it, in their order, tell which visit it was.
 */
function lastVisit(checkIns: readonly PatrolCheckIn[], plans: readonly PatrolPlan[]): number | undefined {
  let last: number | undefined;
  let passed = -1;
  for (const { status, patrolLocationId } of checkIns) {
    if (status !== 'C' && status !== 'AB') continue;
    const visit = plans.findIndex(
      ({ planLocationId }, index) => index > passed && planLocationId === patrolLocationId,
    );
    passed = Math.max(passed, visit);
    if (status === 'C') last = Math.max(passed, 0);
  }
  return last;
}
