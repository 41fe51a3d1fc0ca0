import type { PatroledRoute, PatrolPhoto } from '../patrol-records';

export const photosOfCheckIns = (patrols: readonly PatroledRoute[]): PatrolPhoto[] =>
  patrols.flatMap(({ patrolRecords }) => patrolRecords).flatMap(({ attachmentList = [] }) => attachmentList);
