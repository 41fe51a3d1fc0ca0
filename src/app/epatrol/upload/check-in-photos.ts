import type { PatroledRoute, PatrolPhoto } from '../patrol-records';

/** The photos of all check-ins, in the form in which `DefectPhotos` drops those that nothing holds any more. */
export const checkInPhotos = (
  patrols: readonly PatroledRoute[],
): { readonly imgDataList: readonly PatrolPhoto[] }[] =>
  patrols
    .flatMap(({ patrolRecords }) => patrolRecords)
    .map(({ attachmentList = [] }) => ({ imgDataList: attachmentList }));
