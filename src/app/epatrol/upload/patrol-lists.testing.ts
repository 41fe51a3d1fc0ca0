import type { OnPatrol, PatrolDefect, PatroledRoute, PatrolPhoto, PatrolRemark } from '../patrol-data';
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

export const defect = (uuid: string, startId: string, ...photos: string[]) =>
  ({
    uuid,
    startId,
    patrolId: '',
    imgDataList: photos.map(photo),
  }) as unknown as PatrolDefect;

export const photo = (displayName: string) =>
  ({ displayName, filedata: 'data:,photo', thumbnailData: 'data:,small' }) as PatrolPhoto;

export const running = (uuid: string) => ({ uuid }) as OnPatrol;

export const taken = (uniqueIdentifier: string, id = 1) => ({ uniqueIdentifier, id, isSuccessful: true });

export const storedLists = (lists: Partial<StoredPatrols>): StoredPatrols => ({
  patroledRouteList: [],
  patroledStatusList: [],
  remarkList: [],
  remarkStatusList: [],
  defectList: [],
  defectStatusList: [],
  sentFiles: [],
  onPatrolList: '',
  ...lists,
});
