/*
 * Takes in the results of a count: all lines of a take at once, or its photos with their remarks.
 * Both paths first look for an open take and report a refusal as a status in the answer. On
 * success they change the record that the read paths serve.
 */
import { randomUUID } from 'node:crypto';
import { type AddPaths, done, needs, type UploadedPart } from '../family.ts';
import { dayOf } from '../items/items.ts';
import type { StockTakeLine } from './lines.ts';

const right = needs('PO_INV_OP:uTK');
/**
 * A form field sent once comes alone, one sent several times as an array, and a missing one gives
 * an empty list.
 */
const listOf = <T>(parts: T | T[] | undefined): T[] => (parts === undefined ? [] : ([parts].flat() as T[]));

/** Both take the place of what was uploaded before. */
export const uploads: AddPaths = (api, backEnd) => {
  const openTake = (id: unknown) =>
    backEnd.records.stockTakes.find(
      ({ stockTakeID, status, freezeStatus }) =>
        stockTakeID === Number(id) && status === 'D' && freezeStatus === 'F',
    );

  api.post<{ Body: StockTakeLine[] }>('/estock/stockTake/uploadStItems', right, ({ account, body }) => {
    // The first line names the take. An empty body has none, finds no take and is answered as
    // INACTIVE.
    const take = openTake(body[0]?.stockTakeID);
    if (!take) return { status: 'INACTIVE' };
    // The body replaces all lines, so a partial one is refused. Until the lines have been read
    // once there is no length to match, and any upload is INCOMPLETE.
    if (body.length !== take.lines?.length) return { status: 'INCOMPLETE' };
    Object.assign(take, {
      lines: body,
      uploadedFlag: true,
      lastUploadedDate: `${dayOf(backEnd.clock, 0)} ${backEnd.clock.from({ hours: 8 }).slice(11, 16)}`,
      lastUploadedByName: account.displayName,
    });
    return done;
  });

  api.post<{ Body: Record<'file' | 'remark' | 'stockTakeID', unknown> }>(
    '/estock/stockTake/uploadAttachFiles',
    right,
    ({ body }) => {
      const take = openTake(body.stockTakeID);
      const [files, remarks] = [listOf(body.file as UploadedPart), listOf(body.remark as string)];
      if (!take) return { status: 'INACTIVE' };
      // Files and remarks belong together by position, so their numbers must agree.
      if (!files.length || files.length !== remarks.length) return { status: 'INCOMPLETE' };
      take.documentList = files.map(({ name, type, bytes }, index) => {
        const documentId = randomUUID();
        // The bytes are stored under the same id that the photo's entry carries.
        backEnd.files.set(documentId, { type, bytes });
        return { documentId, filename: name, remark: remarks[index], kbSize: Math.ceil(bytes.length / 1024) };
      });
      return done;
    },
  );
};
