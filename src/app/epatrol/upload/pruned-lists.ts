import type { PatrolLists } from '../patrol-data';
import { fileNamesOf, photosOf } from './patrol-photos';
import { isReasonSent } from './reason';
import { entriesBy } from './upload-mode';

type Prune = { readonly [Name in keyof PatrolLists]: (lists: PatrolLists) => PatrolLists[Name] };

/**
 * Each list without what the server has, in the order in which they are written: an item goes before its status entry, or
 * it would be sent again.
 */
export const PRUNED_LISTS: Prune = {
  patroledRouteList: ({ patroledRouteList, patroledStatusList }) => {
    const entries = entriesBy('uniqueIdentifier', patroledStatusList);
    const isSent = (id: string) => !!entries.get(id)?.isSuccessful;
    return patroledRouteList.flatMap((patrol) => {
      if (patrol.status === 'IP') return patrol;
      if (isSent(patrol.patrolUniqueIdentifier)) return [];
      const patrolRecords = patrol.patrolRecords.filter(
        (record) => !isSent(record.patrolRecordUniqueIdentifier),
      );
      return patrolRecords.length < patrol.patrolRecords.length ? { ...patrol, patrolRecords } : patrol;
    });
  },

  remarkList: ({ remarkList, remarkStatusList }) => {
    const entries = entriesBy('uuid', remarkStatusList);
    return remarkList.filter((reason) => !isReasonSent(reason, entries.get(reason.uuid)));
  },
  remarkStatusList: ({ remarkStatusList }) => remarkStatusList.filter((entry) => !entry.isSuccessful),

  defectList: ({ defectList, defectStatusList }) => {
    const entries = entriesBy('uuid', defectStatusList);
    return defectList.filter(({ uuid }) => !entries.get(uuid)?.isSuccessful);
  },
  defectStatusList: ({ defectStatusList }) => defectStatusList.filter((entry) => !entry.isSuccessful),

  sentFiles: ({ sentFiles, ...lists }) => {
    const names = new Set(photosOf(lists).flatMap(({ displayName }) => fileNamesOf(displayName)));
    return sentFiles.filter(({ name }) => names.has(name));
  },

  /** What is left of a patrol finds the server's id of it, or of its check-in, in these entries. */
  patroledStatusList: ({ patroledStatusList, patroledRouteList, remarkList, defectList }) => {
    const needed = new Set([
      ...patroledRouteList.flatMap(({ patrolRecords }) =>
        patrolRecords.map((record) => record.patrolRecordUniqueIdentifier),
      ),
      ...remarkList.map(({ uuid }) => uuid),
      ...defectList.map(({ startId }) => startId),
    ]);
    return patroledStatusList.filter(
      ({ isSuccessful, uniqueIdentifier }) => !isSuccessful || needed.has(uniqueIdentifier),
    );
  },
};
