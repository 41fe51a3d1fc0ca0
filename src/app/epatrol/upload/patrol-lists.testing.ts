import type { OnPatrol, PatrolDefect, PatroledRoute, PatrolRemark } from '../patrol-records';
import type { StoredPatrols } from './selection';

/** A patrol with its check-ins, by their ids. */
export const patrol = (id: string, status: PatroledRoute['status'], ...records: string[]) =>
  ({
    patrolUniqueIdentifier: id,
    status,
    patrolRecords: records.map((patrolRecordUniqueIdentifier) => ({ patrolRecordUniqueIdentifier })),
  }) as unknown as PatroledRoute;

export const reason = (uuid: string, startId: string, remarks = 'Locked') =>
  ({ uuid, startId, remarks, id: '' }) as PatrolRemark;

export const defect = (uuid: string, startId: string) => ({ uuid, startId, patrolId: '' }) as PatrolDefect;

export const running = (uuid: string) => ({ uuid }) as OnPatrol;

export const taken = (uniqueIdentifier: string, id = 1) => ({ uniqueIdentifier, id, isSuccessful: true });

export const storedLists = (lists: Partial<StoredPatrols>): StoredPatrols => ({
  patroledRouteList: [],
  patroledStatusList: [],
  remarkList: [],
  remarkStatusList: [],
  defectList: [],
  defectStatusList: [],
  onPatrolList: '',
  ...lists,
});
