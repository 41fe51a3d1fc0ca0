import { type AddPaths, done } from '../family.ts';
import { type FoundDefect, originOf, reportOf } from './found-defect.ts';
import { type SentPatrol, takeIn } from './patrols.ts';

interface Reason {
  /** Of the check-in. */
  id: number;
  remarks: string;
}

/** What phones send of their patrols. All of it may arrive twice: an answer gets lost easily in a plant room. */
export const patrolUploads: AddPaths = (api, backEnd) => {
  api.post<{ Body: SentPatrol[] }>('/patrol/save', ({ body }) => {
    const { defects, patrols } = backEnd.records;
    const answers = body.flatMap((patrol) => takeIn(patrol, patrols));
    // What was found on the way may have arrived before its patrol.
    for (const defect of defects) {
      const patrol = patrols.find((each) => each.patrolUniqueIdentifier === defect.patrolUUID);
      if (patrol) Object.assign(defect, originOf(patrol));
    }
    return answers;
  });

  api.post<{ Body: FoundDefect }>('/patrol/save/defect', ({ account, body }) => {
    const { defects } = backEnd.records;
    if (!defects.some(({ defectUUID }) => defectUUID === body.defectUUID)) {
      defects.push(reportOf(body, account, backEnd));
    }
    return done;
  });

  api.put<{ Body: Reason[] }>('/patrol/patrolRecord/remark/update', ({ body }) => {
    const records = backEnd.records.patrols.flatMap(({ patrolRecords }) => patrolRecords);
    for (const { id, remarks } of body) {
      const record = records.find((each) => each.id === id);
      if (record) record.remarks = remarks;
    }
    return done;
  });
};
