import type { PatrolCheckIn, PatrolPlan } from '../patrol-history';

/** A planned stop that a running patrol hasn't reached. */
export interface StopAhead {
  readonly plan: PatrolPlan;
  readonly isNext: boolean;
}

export const isInactive = ({ status }: PatrolPlan): boolean => status === 'I';

/** The rest of the route after the last stop that was visited or passed; before the first one, from the first in use on. */
export function stopsAhead(checkIns: readonly PatrolCheckIn[], plans: readonly PatrolPlan[]): StopAhead[] {
  const first = plans.findIndex((plan) => !isInactive(plan));
  const reached = lastPassed(checkIns, plans) ?? Math.max(0, first) - 1;
  const ahead = plans.slice(reached + 1);
  const next = ahead.findIndex((plan) => !isInactive(plan));
  return ahead.map((plan, index) => ({ plan, isNext: index === next }));
}

/**
 * A route may pass one location several times; the planned check-ins in their order, with the stops that were missed or
 * out of use, tell which visit it was.
 */
function lastPassed(checkIns: readonly PatrolCheckIn[], plans: readonly PatrolPlan[]): number | undefined {
  let last: number | undefined;
  for (const { status, patrolLocationId } of checkIns) {
    if (status === 'AD' || status === 'W') continue;
    const from = last === undefined ? 0 : last + 1;
    const visit = plans.findIndex(
      ({ planLocationId }, index) => index >= from && planLocationId === patrolLocationId,
    );
    // A route that was changed since has no such stop; whoever walks it has begun all the same.
    last = visit < 0 ? (last ?? 0) : visit;
  }
  return last;
}
