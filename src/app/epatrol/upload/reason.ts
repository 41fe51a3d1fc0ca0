import { dayjs } from '../../core/date/dayjs';
import { plannedTime } from '../patrol-texts';
import type {
  OnPatrol,
  PatroledRoute,
  PatrolLocationVo,
  PatrolRemark,
  PatrolRemarkStatus,
  ServerId,
} from '../patrol-data';

type OfRoute = 'patrolRouteName' | 'startBuildCode' | 'endBuildCode' | 'patrolStartDate';

/** A stop with the reason that the guard has given, and what a reason tells about its patrol. */
export type ReasonedStop = PatrolLocationVo &
  Pick<PatroledRoute, OfRoute> &
  Pick<OnPatrol, 'scheduleListId' | 'userName' | 'userNameFirstName'> &
  Pick<PatrolRemark, 'staffName'>;

/** The reasons with a new one, or with the new text of one that is there. */
export function withReason(
  reasons: readonly PatrolRemark[],
  stop: ReasonedStop,
  { startId, id }: { readonly startId: string; readonly id: ServerId },
): PatrolRemark[] {
  const uuid = stop.patrolRecordUniqueIdentifier;
  const now = dayjs();
  const written = {
    id,
    remarks: stop.reason ?? '',
    inUploadNum: 0,
    isSuccessful: false,
    patrolStatus: 'IP',
    showDate: now.format('DD-MM-YYYY HH:mm:ss'),
    trueTime: now.format('YYYY-MM-DD HH:mm:ss'),
  } as const;
  if (reasons.some((reason) => reason.uuid === uuid))
    return reasons.map((reason) => (reason.uuid === uuid ? { ...reason, ...written, isEdit: true } : reason));
  const reason: PatrolRemark = {
    ...written,
    uuid,
    startId,
    isEdit: false,
    allUploadNum: 0,
    showName: 'remark',
    userName: stop.userName,
    userNameFirstName: stop.userNameFirstName,
    staffName: stop.staffName,
    patrolRouteName: stop.patrolRouteName,
    startBuildCode: stop.startBuildCode,
    endBuildCode: stop.endBuildCode,
    patrolStartDate: stop.patrolStartDate,
    location: stop.location,
    status: stop.status!,
    planTime: plannedTime(stop.scheduleListId),
  };
  return [...reasons, reason];
}

/** Whether the server has this text. */
export const isReasonSent = ({ remarks }: PatrolRemark, entry: PatrolRemarkStatus | undefined): boolean =>
  !!entry?.isSuccessful && entry.lastTimeRemark === remarks;
