import type { PatrolLists } from '../patrol-data';
import { defect, patrol, reason, storedLists, taken } from './patrol-lists.testing';
import { PRUNED_LISTS } from './pruned-lists';

/** In the order in which the lists are written. */
function pruned(lists: PatrolLists): PatrolLists {
  return Object.entries(PRUNED_LISTS).reduce(
    (left, [name, prune]) => ({ ...left, [name]: prune(left) }),
    lists,
  );
}

describe('PRUNED_LISTS', () => {
  it('keep what the server lacks, and the ids that this needs', () => {
    const left = pruned(
      storedLists({
        patroledRouteList: [
          patrol('done', 'C', 'd1'),
          patrol('partly', 'CE', 'p1', 'p2', 'p3'),
          patrol('IP', 'IP', 'i1'),
        ],
        patroledStatusList: [
          ...['done', 'd1', 'p1', 'p2', 'i1'].map((id) => taken(id)),
          { uniqueIdentifier: 'p3', isSuccessful: false },
        ],
        remarkList: [reason('d1', 'done'), reason('p1', 'partly', 'Edited')],
        remarkStatusList: ['d1', 'p1'].map((uuid) => ({
          uuid,
          isSuccessful: true,
          lastTimeRemark: 'Locked',
        })),
        defectList: [defect('sent', 'done', 'one'), defect('unsent', 'done', 'two', 'three')],
        defectStatusList: [{ uuid: 'sent', isSuccessful: true }],
        sentFiles: ['one', 'thumbnail-one', 'thumbnail-two'].map((name) => ({ name, key: name })),
      }),
    );
    const ids = left.patroledRouteList.flatMap(({ patrolUniqueIdentifier, patrolRecords }) => [
      patrolUniqueIdentifier,
      ...patrolRecords.map((each) => each.patrolRecordUniqueIdentifier),
    ]);
    expect(ids).toEqual(['partly', 'p3', 'IP', 'i1']);
    expect(left.remarkList.map(({ uuid }) => uuid)).toEqual(['p1']);
    expect(left.defectList.map(({ uuid }) => uuid)).toEqual(['unsent']);
    // "done" for its defect, "p1" for its reason
    expect(left.patroledStatusList.map((entry) => entry.uniqueIdentifier)).toEqual([
      'done',
      'p1',
      'i1',
      'p3',
    ]);
    expect([left.remarkStatusList, left.defectStatusList]).toEqual([[], []]);
    expect(left.sentFiles.map(({ name }) => name)).toEqual(['thumbnail-two']);
  });
});
