import type { AttachmentPreviewItem } from '../../kit/media/attachment-preview/attachment-preview';
import type { WorkOrder, WorkOrderDocument } from '../order/work-order';

export interface OrderAttachment extends AttachmentPreviewItem {
  /** Of a photo taken on this device; any other is fetched by its key. */
  readonly url?: string;
  readonly isUnsync?: boolean;
}

/** The photos of an order. The tenant's signature is shown with the acceptance. */
export const attachmentsOf = ({ documents = [] }: Pick<WorkOrder, 'documents'>): OrderAttachment[] =>
  documents.filter(({ isSignature }) => !isSignature).map(attachmentOf);

/** The tenant's signature, unless signing was skipped. */
export function signatureOf({ documents = [] }: Pick<WorkOrder, 'documents'>): OrderAttachment | undefined {
  const signature = documents.find(({ isSignature }) => isSignature);
  return signature && attachmentOf(signature);
}

const attachmentOf = ({ documentId = '', key, ...photo }: WorkOrderDocument): OrderAttachment => ({
  ...(photo.url && photo),
  key: key ?? documentId,
  filename: 'image',
});
