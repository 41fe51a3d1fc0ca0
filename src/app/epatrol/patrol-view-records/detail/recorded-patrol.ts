import { CheckTaskResponseType } from '../../checklist/check-tasks';
import type { PatrolCheckTask } from '../../patrol-data';
import type { StopRow, SummarizedPatrol } from '../../patrol-detail/patrol-summary';
import type { PatrolCheckIn, PatrolDetail } from '../patrol-history';
import { isInactive, stopsAhead } from './stops-ahead';

export const summarized = (patrol: PatrolDetail): SummarizedPatrol => ({
  ...patrol,
  completeStatus: patrol.status,
  startBuildCode: patrol.routeFirstBuildingCode,
  endBuildCode: patrol.routeLastBuildingCode,
  endDate: patrol.patrolEndDate,
});

/** The check-ins; of a running patrol also the stops that are still to come. */
export function stopRows({ status, patrolRecords, patrolPlans }: PatrolDetail): StopRow[] {
  const checkIns = patrolRecords ?? [];
  const ahead = status === 'IP' ? stopsAhead(checkIns, patrolPlans ?? []) : [];
  return [
    ...checkIns.map(checkInRow),
    ...ahead.map(({ plan, isNext }) => ({
      location: plan.locationName,
      buildingCode: plan.buildCode,
      status: isInactive(plan) ? ('IN' as const) : isNext ? ('NEXT' as const) : undefined,
    })),
  ];
}

function checkInRow(checkIn: PatrolCheckIn): StopRow {
  const { status, reportDate, remarks, patrolLocation, patrolCheckTasks } = checkIn;
  const isOutOfUse = status === 'IN';
  return {
    status,
    location: patrolLocation?.location ?? '',
    buildingCode: patrolLocation?.patrolBuildingLocation?.building?.code ?? '',
    checkTime: isOutOfUse ? undefined : (reportDate ?? ''),
    errorStatus: status === 'C' || isOutOfUse ? undefined : true,
    reason: remarks ?? '',
    patrolCheckTasks: isOutOfUse ? undefined : recordedTasks(patrolCheckTasks ?? []),
  };
}

const KNOWN: readonly string[] = Object.values(CheckTaskResponseType);

/** The server marks a chosen option by a result that repeats its description. */
const recordedTasks = (tasks: readonly PatrolCheckTask[]): PatrolCheckTask[] =>
  tasks
    .filter(({ responseType }) => KNOWN.includes(responseType))
    .map((task) => ({
      ...task,
      patrolCheckTaskOptions: (task.patrolCheckTaskOptions ?? []).map((option) => ({
        ...option,
        checked: option.checkResult === option.description,
      })),
    }));
