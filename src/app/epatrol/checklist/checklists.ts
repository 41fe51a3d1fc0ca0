import type { PatrolDlRouteLocationVo, RouteCheckTask } from '../master-data/master-data';
import type { PatrolCheckTask } from '../patrol-data';

/** The checklist of one stop, by the id of the stop; undefined without one. */
export function checklistOf(stopId: number, tasks: readonly RouteCheckTask[]): PatrolCheckTask[] | undefined {
  const own = tasks.filter(({ patrolLocationId }) => String(patrolLocationId) === String(stopId));
  if (!own.length) return undefined;
  return own
    .sort((a, b) => a.taskNo - b.taskNo)
    .map(({ routeCheckOptions, ...task }) => ({
      ...task,
      patrolCheckTaskOptions: [...(routeCheckOptions ?? [])].sort((a, b) => a.id - b.id),
    }));
}

/** A route's stops in their order, each with its checklist if it has one. */
export function setPatrolCheckTasks<Stop extends PatrolDlRouteLocationVo>(
  stops: readonly Stop[],
  tasks: readonly RouteCheckTask[],
): (Stop & { readonly patrolCheckTasks?: readonly PatrolCheckTask[] })[] {
  return [...stops]
    .sort((a, b) => a.patrolSeq - b.patrolSeq)
    .map((stop) => {
      const patrolCheckTasks = checklistOf(stop.id, tasks);
      return patrolCheckTasks ? { ...stop, patrolCheckTasks } : stop;
    });
}
