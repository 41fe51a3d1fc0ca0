import { getNameInitials } from '../../core/pieces/avatar';
import { dayjs } from '../../core/date/dayjs';
import type { UserProfile } from '../../core/session/user-profile';
import { plannedTime } from '../patrol-texts';
import type { PatrolDefect, PatrolDefectForm, PatroledRoute, ServerId, StaffInfo } from '../patrol-data';

/** Who reports, and on which patrol. */
export interface ReportedBy {
  readonly user: UserProfile;
  /** On a shared device. */
  readonly staff?: StaffInfo;
  readonly patrol: PatroledRoute;
  /** The server's id of the patrol, once it is known. */
  readonly patrolId: ServerId;
}

/** A report as it waits for the server. `stored` is the one that it changes: that stays its guard's. */
export function patrolDefect(
  report: PatrolDefectForm,
  { user, staff, patrol, patrolId }: ReportedBy,
  stored?: PatrolDefect,
): PatrolDefect {
  const { department, userId, email, displayName } = user;
  const reporter = staff?.staffNumb
    ? { staffNo: staff.staffNumb, staffName: staff.staffName }
    : { staffNo: null, staffName: displayName };
  const now = dayjs();
  return {
    ...report,
    department,
    userId,
    email,
    userName: displayName,
    userNameFirstName: getNameInitials(displayName),
    staffNo: stored ? stored.staffNo : reporter.staffNo,
    staffName: stored ? stored.staffName : reporter.staffName,
    startId: patrol.patrolUniqueIdentifier,
    patrolId,
    completeStatus: patrol.status,
    patrolUniqueIdentifier: patrol.patrolUniqueIdentifier,
    patrolRouteName: patrol.patrolRouteName,
    startBuildCode: patrol.startBuildCode,
    endBuildCode: patrol.endBuildCode,
    endDate: patrol.endDate,
    patrolStartDate: patrol.patrolStartDate,
    planStartTime: patrol.planStartTime,
    planTime: plannedTime(patrol.scheduleListId),
    showName: 'defect',
    showDate: now.format('DD-MM-YYYY HH:mm:ss'),
    trueTime: now.format('YYYY-MM-DD HH:mm:ss'),
  };
}
