import { dayjs } from '../../../core/date/dayjs';
import type { UserProfile } from '../../../core/session/user-profile';
import { setPatrolCheckTasks } from '../../checklist/checklists';
import { initOneLocation } from './planned-stop';
import type { MasterData } from '../../master-data/master-data';
import type { OnPatrol, PatroledRoute, PatrolLocationVo, StaffInfo } from '../../patrol-data';
import type { StartableRoute } from '../scheduled/todays-runs';

type User = Pick<UserProfile, 'displayName' | 'userId'>;
type Places = Pick<
  MasterData,
  'location' | 'buildingInfo' | 'locationNfc' | 'locationQrcode' | 'routeCheckList'
>;

/** The patrol as the device holds it while it runs. */
export function newPatrol(route: StartableRoute, { displayName }: User, places: Places, now: Date): OnPatrol {
  const { patrolUniqueIdentifier, patrolDlRouteLocationVos, ...copy } = route;
  const start = dayjs(now);
  return {
    ...copy,
    scheduleListId: patrolUniqueIdentifier ?? `${route.id}-${start.format('DD_MM_YYYY-HH:mm:ss')}`,
    startedTime: start.format('DD-MM-YYYY HH:mm:ss'),
    startedTimeDay: start.format('DD-MM-YYYY'),
    uuid: crypto.randomUUID(),
    userName: displayName,
    userNameFirstName: latinInitials(displayName),
    patrolLocationVo: plannedStops(route, places),
  };
}

function plannedStops(
  { checkPointType, patrolDlRouteLocationVos }: StartableRoute,
  { location, buildingInfo, locationNfc, locationQrcode, routeCheckList }: Places,
): PatrolLocationVo[] {
  const checkPointTypeIsNFC = checkPointType === 'NFC';
  const stops = setPatrolCheckTasks(patrolDlRouteLocationVos ?? [], routeCheckList).map((stop) =>
    initOneLocation({
      locationInfo: location,
      buildingInfo,
      item: { ...stop, patrolRecordUniqueIdentifier: crypto.randomUUID(), isPlanLocation: true as const },
      checkPointTypeIsNFC,
      list: checkPointTypeIsNFC ? locationNfc : locationQrcode,
    }),
  );
  const first = stops.findIndex(({ active }) => active !== false);
  return stops.map((stop, index) => (index === first ? { ...stop, patrolStatus: 'START' } : stop));
}

/** What the server gets of the patrol, still without check-ins. The staff is named on a shared device. */
export function newUploadRecord(patrol: OnPatrol, { userId }: User, staff?: StaffInfo): PatroledRoute {
  const stops = patrol.patrolLocationVo;
  return {
    isSuccessful: false,
    patrolRouteId: patrol.id,
    patrolRouteName: patrol.routeName,
    patrolStartDate: patrol.startedTime,
    patrolUniqueIdentifier: patrol.uuid,
    scheduleListId: patrol.scheduleListId,
    planStartTime: patrol.planStartTime,
    scheduleId: patrol.scheduleId,
    siteCode: patrol.siteCode,
    siteId: patrol.siteId,
    status: 'IP',
    thresholdTime: patrol.thresholdTime,
    totalPlanTime: stops.reduce((sum, { plannedElapsedTime }) => sum + Number(plannedElapsedTime ?? 0), 0),
    inUploadNum: 0,
    allUploadNum: 0,
    userId,
    userName: patrol.userName,
    userNameFirstName: patrol.userNameFirstName,
    startBuildCode: patrol.startBuildCode ?? null,
    endBuildCode: patrol.endBuildCode ?? null,
    totalPatrolLocationNum: stops.length,
    patrolRecords: [],
    absentNum: 0,
    wrongSeqNum: 0,
    adhocNum: 0,
    currentPatrolLocationNum: 0,
    totalActualTime: 0,
    ...(staff && { staffNo: staff.staffNumb, staffName: staff.staffName }),
  };
}

/** Of the first three words; empty for a name in Chinese. */
export const latinInitials = (name: string): string =>
  name
    .split(' ', 3)
    .map((word) => /^[a-z]/i.exec(word)?.[0] ?? '')
    .join('');
