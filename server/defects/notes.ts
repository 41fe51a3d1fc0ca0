/*
 * Adds a note to a defect's log, or rewrites one that is already there. Both routes find the
 * defect through defectFor with 'UPDATE' and put the text through requireText before they change
 * the log, so a refusal leaves it untouched. Either way the entry itself goes back under data.
 */
import { ApiError, refusals } from '../api-error.ts';
import { type AddPaths, done } from '../family.ts';
import type { DefectAttachment } from './defects.ts';
import { defectFor } from './life-cycle.ts';
import { logEntry, nextLogId, requireNoteLength } from './log.ts';

interface Note {
  defectId?: number;
  content?: string;
  logDateTime?: string;
  defectAttachments?: DefectAttachment[];
}

/** Notes stand beside the report: they leave its version as it is. */
export const defectNotes: AddPaths = (api, backEnd) => {
  api.post<{ Body: Note }>('/defect/defectLog', ({ account, body }) => {
    const { content, defectAttachments = [] } = body;
    const defect = defectFor(backEnd, account, body.defectId, 'UPDATE');
    const time = backEnd.clock.from();
    const entry = logEntry(nextLogId(backEnd), 'NEW', account, time, {
      content: requireText(content),
      logDateTime: body.logDateTime ?? time,
      defectType: defect.defectType,
      defectAttachments,
    });
    defect.defectLogs.push(entry);
    return { ...done, data: entry };
  });

  api.post<{ Params: { logId: string }; Body: Note }>(
    '/defect/defectLog/:logId(^\\d+$)',
    ({ account, params, body }) => {
      const { defectLogs } = defectFor(backEnd, account, body.defectId, 'UPDATE');
      // Looks in the log of the defect named in the body, so an entry id from another defect's log
      // is refused.
      const entry = defectLogs.find(({ id }) => id === Number(params.logId));
      if (!entry) throw refusals.notAvailable();
      entry.content = requireText(body.content);
      // Replaces the list instead of adding to it: a body without attachments leaves the entry
      // with none.
      entry.defectAttachments = body.defectAttachments ?? [];
      return { ...done, data: entry };
    },
  );
};

function requireText(text?: string): string {
  if (!text) throw new ApiError(400, '40001', 'Invalid request', 'An empty note');
  requireNoteLength(text);
  return text;
}
