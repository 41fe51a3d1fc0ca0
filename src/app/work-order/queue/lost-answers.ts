import { inject, Service } from '@angular/core';
import type { Observable } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { answerOf } from '../../core/requests/answer-of';
import type { ApiError } from '../../core/requests/api-error';
import { ServerCode } from '../../core/requests/server-code';
import { longestWait } from '../../core/requests/unanswered-after';
import { WorkOrderActionType } from '../../core/settings/enumerations';
import { StoredPhotos } from '../../core/storage/stored-photos';
import type { WorkOrder, WorkOrderDocument, WorkOrderRemark } from '../order/work-order';
import { WorkOrderRequests } from '../order/work-order-requests';
import { completionOf, photoOf, type UnsyncContentItem } from './unsync-content-item';
import { UnsyncQueue } from './unsync-queue';

/** The ids of what was on an order before a change was first sent. */
export interface HeldBefore {
  readonly remarks: readonly WorkOrderRemark['remarkId'][];
  readonly documents: readonly WorkOrderDocument['documentId'][];
}

const { AddedRemark, UploadedImage, Completed, CompleteSign } = WorkOrderActionType;
const ADDING: readonly string[] = [AddedRemark, UploadedImage, Completed, CompleteSign];

/** Not the user's to read, or gone. */
const UNREADABLE: readonly string[] = [ServerCode.NoRight, ServerCode.Gone];

const options = { background: true, patience: longestWait.change };

/** Finds out whether a change has reached the server although its answer was lost: sent again, it would stand there twice. */
@Service()
export class LostAnswers {
  private readonly requests = inject(WorkOrderRequests);
  private readonly queue = inject(UnsyncQueue);
  private readonly photos = inject(StoredPhotos);
  /** By change, for as long as the app runs: a full device may not store it. */
  private readonly held = new Map<UnsyncContentItem['id'], HeldBefore>();

  /** Rejects when the order can't be read now. One that the user may not read tells nothing. */
  async hasArrived(item: UnsyncContentItem): Promise<boolean> {
    const { id, actionType, workOrderId, heldBefore = this.held.get(id) } = item;
    if (!ADDING.includes(actionType)) return false;
    const order = await read(this.requests.getWorkOrderDetail(workOrderId, options));
    if (!order) return false;
    if (!heldBefore) {
      const held = heldBy(order);
      this.held.set(id, held);
      await this.queue.update({ id, heldBefore: held });
      return false;
    }
    if (actionType === AddedRemark) return holdsRemark(order, heldBefore, item);
    if (actionType === UploadedImage) return this.holdsPhoto(order, heldBefore, item);
    return isCompletedBy(order, item);
  }

  private async holdsPhoto(
    { documents = [] }: WorkOrder,
    before: HeldBefore,
    item: UnsyncContentItem,
  ): Promise<boolean> {
    const photo = await this.photos.fileOf(photoOf(item)!);
    for (const { documentId } of documents) {
      if (!documentId || before.documents.includes(documentId)) continue;
      const file = await read(this.requests.getAttachmentImage(documentId, options));
      if (file && (await haveSameBytes(file, photo))) return true;
    }
    return false;
  }
}

const heldBy = ({ remarks = [], documents = [] }: WorkOrder): HeldBefore => ({
  remarks: remarks.map(({ remarkId }) => remarkId),
  documents: documents.map(({ documentId }) => documentId),
});

const holdsRemark = ({ remarks = [] }: WorkOrder, before: HeldBefore, { params }: UnsyncContentItem) =>
  remarks.some(
    (remark) =>
      !before.remarks.includes(remark.remarkId) && remark.remarks === (params as WorkOrderRemark).remarks,
  );

/** To the minute, as the order is read. */
const isCompletedBy = ({ actualCompletionTime }: WorkOrder, item: UnsyncContentItem) =>
  !!actualCompletionTime &&
  dayjs(actualCompletionTime).isSame(completionOf(item).request.actualCompletionTime, 'minute');

const read = <T>(request: Observable<T>): Promise<T | undefined> =>
  answerOf(request).catch((error: ApiError) => {
    if (UNREADABLE.includes(error.code)) return undefined;
    throw error;
  });

async function haveSameBytes(...files: readonly Blob[]): Promise<boolean> {
  if (files[0].size !== files[1].size) return false;
  const [left, right] = await Promise.all(
    files.map(async (file) => new Uint8Array(await file.arrayBuffer())),
  );
  return left.every((byte, index) => byte === right[index]);
}
