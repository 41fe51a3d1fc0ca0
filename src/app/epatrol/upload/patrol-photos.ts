import type { PatroledRoute, PatrolLists, PatrolPhoto } from '../patrol-data';
import { photosOfDefects } from '../patrol-defect/defect-photos';

export const photosOfCheckIns = (patrols: readonly Pick<PatroledRoute, 'patrolRecords'>[]): PatrolPhoto[] =>
  patrols.flatMap(({ patrolRecords }) => patrolRecords).flatMap(({ attachmentList = [] }) => attachmentList);

/** All that wait for the server. */
export const photosOf = ({
  defectList,
  patroledRouteList,
}: Pick<PatrolLists, 'defectList' | 'patroledRouteList'>): PatrolPhoto[] => [
  ...photosOfDefects(defectList),
  ...photosOfCheckIns(patroledRouteList),
];

/** Under which the file storage is sent the photo and its thumbnail. */
export const fileNamesOf = (displayName: string): string[] => [displayName, `thumbnail-${displayName}`];
