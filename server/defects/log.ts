/*
 * Builds the entries of a report's log and keeps the rules for them: their form, their ids and the
 * length of a note. It stores nothing itself; callers add the entry to the report.
 */
import { ApiError } from '../api-error.ts';
import type { BackEnd } from '../back-end.ts';
import type { Person } from '../users/colleagues.ts';
import type { Defect, DefectActionType, DefectLog } from './defects.ts';

const noteLimit = 120;

export function logEntry(
  id: number,
  actionType: DefectActionType,
  by: Pick<Person, 'userId' | 'displayName'>,
  time: string,
  more: Partial<DefectLog> = {},
): DefectLog {
  // `more` comes last and so wins over the defaults, such as the empty attachments or a
  // `logDateTime` that differs from the time of writing.
  const { userId, displayName } = by;
  return {
    id,
    actionType,
    logDateTime: time,
    createdDate: time,
    createdBy: { userId, userDisplayName: displayName },
    userDisplayName: displayName,
    originalLogUser: { displayName },
    defectAttachments: [],
    ...more,
  };
}

/** How a log entry names the report that another one repeats. */
export function duplicateOf({ id, defectNo, buildingFloor }: Defect) {
  return {
    duplicatedId: id,
    duplicatedDefectNo: defectNo,
    duplicatedDefectNoSiteCode: buildingFloor.building.siteCode,
  };
}

export function nextLogId({ records }: BackEnd): number {
  // Counts across the logs of all reports, since a note is changed by its own id. The first entry
  // of all gets 1.
  return 1 + Math.max(0, ...records.defects.flatMap(({ defectLogs }) => defectLogs.map(({ id }) => id)));
}

/**
 * Exactly 120 characters pass, and so does a missing or empty text.
 */
export function requireNoteLength(text?: string | null): void {
  if (text && text.length > noteLimit) {
    throw new ApiError(400, '40001', 'Invalid request', `A note has at most ${noteLimit} characters`);
  }
}
