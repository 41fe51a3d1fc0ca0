/*
 * Takes a report through its life: approval, handing over, completion, rejection, closing,
 * cancelling, and changes of type or place. Every path goes through `step`, which checks the
 * request, lets the step's own function change the report in the records, and then raises its
 * version. The functions refuse bad input by throwing, mostly before they touch the report, and
 * leave an entry in its log for what they did.
 */
import { ApiError } from '../api-error.ts';
import { type AddPaths, done } from '../family.ts';
import type { Account } from '../users/accounts.ts';
import type { Person } from '../users/colleagues.ts';
import { convert } from './convert.ts';
import {
  type Defect,
  type DefectActionType,
  type DefectAttachment,
  type DefectLog,
  placeOf,
} from './defects.ts';
import type { DefectGroup } from './groups.ts';
import { changeable, type DefectAction } from './life-cycle.ts';
import { visibleDefect } from './list.ts';
import { duplicateOf, logEntry, nextLogId, requireNoteLength } from './log.ts';

interface Change {
  version?: number;
  /** What the user has to say to it. */
  defectLog?: { content?: string | null; defectAttachments?: DefectAttachment[] };
}

interface Assignment extends Change {
  followUpBy?: number;
  assignedGroupId?: number;
}

interface Approval extends Assignment {
  convertToWorkOrder?: boolean;
  tradeCode?: string;
}

interface Completion extends Change {
  completionCode?: string;
  completionDesc?: string;
  defectAttachments?: DefectAttachment[];
}

interface Cancellation extends Change {
  cancellationCode?: string;
  cancellationDesc?: string;
  /**
   * Read only when the cancellation code is "D".
   */
  duplicatedId?: number;
}

interface TypeChange extends Change {
  defectType?: string;
}

interface Move extends TypeChange {
  buildingFloorId?: number;
  locationDesc?: string;
}

/**
 * At least one of the two is set, and both can be.
 */
interface Receiver {
  person?: Person;
  group?: DefectGroup;
}

/** The steps from a new report to a closed one. Each is refused to who hasn't seen the report's newest version. */
export const defectChanges: AddPaths = (api, backEnd) => {
  /** Adds a step that a user takes with a report. */
  function step<Body extends Change>(
    path: string,
    action: DefectAction,
    take: (defect: Defect, body: Body, account: Account) => unknown,
  ): void {
    api.post<{ Params: { id: string }; Body: Change }>(path, ({ account, params, body }) => {
      requireNoteLength(body.defectLog?.content);
      const defect = changeable(backEnd, account, params.id, action, body.version);
      // The body is only cast to the step's type, not checked against it, so each step tests the
      // fields that it can't do without.
      const answer = take(defect, body as Body, account);
      // Counted only after `take` has returned: a step that throws leaves the version as it was,
      // and the same request can be sent again with it.
      defect.version += 1;
      // A step that returns nothing gets the common answer; only one with something to tell
      // returns its own.
      return answer ?? done;
    });
  }

  function log(
    defect: Defect,
    actionType: DefectActionType,
    account: Account,
    more: Partial<DefectLog> = {},
  ): void {
    const id = nextLogId(backEnd);
    defect.defectLogs.push(logEntry(id, actionType, account, backEnd.clock.from(), more));
  }

  function receiverOf({ followUpBy, assignedGroupId }: Assignment): Receiver {
    const { accounts, colleagues, defectGroups } = backEnd.records;
    const person = [...accounts, ...colleagues].find(({ userId }) => userId === followUpBy);
    const group = defectGroups.find(({ id }) => id === assignedGroupId);
    // One match is enough: an unknown person together with a known group passes, and the group
    // alone gets the report.
    if (!person && !group) throw invalid('Nobody to follow it up');
    return { person, group };
  }

  const path = '/defect/:id(^\\d+$)';

  step<Approval>(`${path}/approve`, 'APPROVE', (defect, body, account) => {
    // Looked up before anything changes, so that an unknown receiver can't leave a work order
    // behind for a report that wasn't approved.
    const receiver = receiverOf(body);
    if (body.convertToWorkOrder) convert(backEnd, defect, account, body.tradeCode);
    defect.status = 'I';
    // Two entries: the user's note belongs to the approval, the receiver to the assignment.
    log(defect, 'APPROVED', account, noteOf(body));
    log(defect, 'ASSIGN_TO', account, handOver(defect, receiver));
  });

  step<Approval>(`${path}/toWorkOrder`, 'UPDATE', (defect, body, account) => {
    // The action "UPDATE" is shared by steps with different needs, so each tests the status
    // itself. Here the report must be in progress and have no work order yet.
    if (defect.status !== 'I' || defect.workOrderId) throw invalid('No work order can be made of it');
    const receiver = receiverOf(body);
    const workOrder = convert(backEnd, defect, account, body.tradeCode);
    log(defect, 'ASSIGN_TO', account, handOver(defect, receiver));
    return { ...done, data: { workOrder } };
  });

  step<Assignment>(`${path}/passTo`, 'UPDATE', (defect, body, account) => {
    if (defect.status === 'N') throw invalid('A new report is approved first');
    // `receiverOf` throws before `handOver` writes, so a failed search leaves the former receiver
    // in place.
    log(defect, 'PASS_TO', account, { ...noteOf(body), ...handOver(defect, receiverOf(body)) });
  });

  step<Completion>(`${path}/complete`, 'COMPLETE', (defect, body, account) => {
    const { completionCode: reason, completionDesc, defectAttachments = [] } = body;
    if (!reason) throw invalid('A completion needs its reason');
    defect.status = 'CP';
    defect.completedTime = backEnd.clock.from();
    // Text and attachments come from the completion's own fields, not from `defectLog`, whose
    // content is only measured for its length.
    log(defect, 'COMPLETED', account, { reason, content: completionDesc || undefined, defectAttachments });
  });

  step(`${path}/reject`, 'REJECT', (defect, body, account) => {
    if (!body.defectLog?.content) throw invalid('A rejection needs its reason');
    defect.status = 'I';
    // The report is open again; its next completion sets a new time.
    defect.completedTime = undefined;
    log(defect, 'REJECTED', account, noteOf(body));
  });

  step(`${path}/close`, 'CLOSE', (defect, _body, account) => {
    defect.status = 'CL';
    defect.closedTime = backEnd.clock.from();
    log(defect, 'CLOSED', account);
  });

  step<Cancellation>(`${path}/cancel`, 'CANCEL', (defect, body, account) => {
    const { cancellationCode: reason, cancellationDesc, duplicatedId } = body;
    if (!reason) throw invalid('A cancellation needs its reason');
    // False for any other reason, so that the comparison below can't hold and the log entry gets
    // no duplicate.
    const repeated = reason === 'D' && visibleDefect(account, backEnd.records.defects, duplicatedId);
    if (repeated === defect) throw invalid('A report is no duplicate of itself');
    // The first change comes after all the checks, so a refused cancellation leaves the report
    // untouched.
    cancel(defect);
    log(defect, 'CANCELLED', account, {
      reason,
      content: cancellationDesc || undefined,
      ...(repeated ? duplicateOf(repeated) : {}),
    });
  });

  function cancel(defect: Defect): void {
    defect.status = 'CA';
    defect.cancelledTime = backEnd.clock.from();
  }

  step<TypeChange>('/defect/update/:id(^\\d+$)/defectType', 'UPDATE', (defect, { defectType }, account) => {
    if (defect.status === 'CP') throw invalid('It has been completed');
    retype(defect, defectType, account);
  });

  function retype(defect: Defect, defectType: string | undefined, account: Account): void {
    // Can't happen in a move, which calls this only when it has a type.
    if (!defectType) throw invalid('No type');
    defect.defectType = defectType;
    defect.defectTypeEditHistoryTime = backEnd.clock.from();
    log(defect, 'DEFECT_TYPE', account, { defectType });
  }

  // Both paths do the same: whether the type changes too depends on the body, not on the path.
  for (const way of ['location', 'location-defectType']) {
    step<Move>(`${path}/${way}`, 'UPDATE', (defect, body, account) => {
      if (defect.status !== 'N') throw invalid('Only a new report can be moved');
      const place = placeOf(Number(body.buildingFloorId), backEnd.records.sites);
      if (!place) throw invalid('Unknown floor');
      // A move without a description clears the old one, which told of the former place.
      const moved = { ...place, locationDesc: body.locationDesc ?? '' };
      // Within a site the report itself moves and keeps its number and log. For another site a new
      // report is made and this one is cancelled.
      if (place.buildingFloor.building.siteCode === defect.buildingFloor.building.siteCode) {
        Object.assign(defect, moved);
        log(defect, 'LOCATION_UPDATED', account);
        if (body.defectType) retype(defect, body.defectType, account);
      } else {
        // Must come before `cancel`: the new report is a copy of this one as it stands, and would
        // otherwise begin as cancelled.
        reportAnew(defect, { ...moved, defectType: body.defectType ?? defect.defectType });
        cancel(defect);
        log(defect, 'CANCELLED_FOR_LOCATION_UPDATED', account, { buildingFloor: place.buildingFloor });
      }
    });
  }

  /** Another site has its own reports: it gets one of its own, as its reporter made it. */
  function reportAnew(defect: Defect, changes: Partial<Defect>): void {
    const { defects } = backEnd.records;
    // One above the highest id in use, so gaps are never filled. If the highest is 41, the new
    // report gets id 42 and number "270042".
    const id = 1 + Math.max(...defects.map((each) => each.id));
    // Only the first entry goes along, under an id of its own. What happened since stays with the
    // old report.
    const [reported] = defect.defectLogs;
    // Later keys win: the new place and type override the copied ones, and id, number, version and
    // log override both. The status is still "N", as only new reports get here.
    defects.push({
      ...defect,
      ...changes,
      id,
      defectNo: String(270_000 + id),
      version: 0,
      defectLogs: [{ ...reported, id: nextLogId(backEnd), defectType: changes.defectType }],
    });
  }
};

/** The report is now theirs; the answer is how its log names them. */
function handOver(defect: Defect, { person, group }: Receiver): Partial<DefectLog> {
  // All three fields are written each time, so handing a report to a group alone also removes the
  // person who had it before.
  defect.followUpBy = person?.userId;
  defect.followUpByName = person?.displayName;
  defect.assignedGroupId = group?.id;
  return {
    userId: person?.userId,
    user: person && { displayName: person.displayName },
    assignedGroup: group && { name: group.name },
  };
}

function noteOf({ defectLog }: Change): Pick<DefectLog, 'content' | 'defectAttachments'> {
  // An empty text is stored as none, and missing attachments as an empty list.
  return { content: defectLog?.content || undefined, defectAttachments: defectLog?.defectAttachments ?? [] };
}

const invalid = (reason: string) => new ApiError(400, '40001', 'Invalid request', reason);
