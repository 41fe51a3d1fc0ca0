/** A patrol as a phone has told of it, in the fields that the phone gave. */
export interface Patrol {
  id: number;
  /** The phone's own id: what arrives again is known by it. */
  patrolUniqueIdentifier: string;
  patrolRouteId: number;
  patrolRouteName: string;
  patrolStartDate: string;
  patrolEndDate?: string;
  /** In progress, completed, completed with an error, aborted. */
  status: 'IP' | 'C' | 'CE' | 'A';
  /** Minutes. */
  totalPlanTime: number;
  /** Seconds, up to the last check-in. */
  totalActualTime: number;
  siteCode: string;
  userId: number;
  userName: string;
  /** Who walked, when guards share the phone. */
  staffNo?: string;
  staffName?: string;
  patrolRecords: PatrolRecord[];
}

/** A check-in, or a stop where nobody did. */
export interface PatrolRecord {
  id: number;
  patrolRecordUniqueIdentifier: string;
  /** Of one that a phone has sent, its place on the walk: one whose photo was refused arrives after later ones. */
  patrolSeq?: number;
  /** False or absent for one that the route doesn't plan. */
  isPlanLocation?: boolean;
  patrolLocationId: number;
  location: string;
  /** Completed, absent, ad hoc, in the wrong sequence, inactive. */
  status: 'C' | 'AB' | 'AD' | 'W' | 'IN';
  reportDate?: string;
  /** Seconds since the check-in before. */
  actualElapsedTime?: number;
  /** Why it went wrong. */
  remarks?: string;
  /** The checklist with its answers. */
  patrolCheckTasks?: object[];
  attachmentList?: { s3Id: string; s3ThumbnailId: string; displayName: string; size: number }[];
}

export type SentPatrol = Omit<Patrol, 'id' | 'patrolRecords'> & {
  patrolRecords: Omit<PatrolRecord, 'id'>[];
};

/** Adds a patrol, or to a known one what is new. Answers the ids of everything that was sent. */
export function takeIn(sent: SentPatrol, patrols: Patrol[]): { uniqueIdentifier: string; id: number }[] {
  const { patrolRecords: sentRecords, ...fields } = sent;
  let patrol = patrols.find(
    ({ patrolUniqueIdentifier }) => patrolUniqueIdentifier === sent.patrolUniqueIdentifier,
  );
  const id = patrol?.id ?? nextId(patrols);
  if (patrol) Object.assign(patrol, fields, { id });
  else patrols.push((patrol = { ...fields, id, patrolRecords: [] }));

  const { patrolRecords } = patrol;
  const answers = sentRecords.map((record) => {
    const uniqueIdentifier = record.patrolRecordUniqueIdentifier;
    let known = patrolRecords.find((each) => each.patrolRecordUniqueIdentifier === uniqueIdentifier);
    const recordId = known?.id ?? nextId(patrols.flatMap((each) => each.patrolRecords));
    if (known) Object.assign(known, record, { id: recordId });
    else patrolRecords.push((known = { ...record, id: recordId }));
    return { uniqueIdentifier, id: recordId };
  });
  patrolRecords.sort((one, other) => (one.patrolSeq ?? 0) - (other.patrolSeq ?? 0));
  return [{ uniqueIdentifier: sent.patrolUniqueIdentifier, id }, ...answers];
}

export const nextId = (records: { id: number }[]): number =>
  1 + Math.max(1000, ...records.map(({ id }) => id));
