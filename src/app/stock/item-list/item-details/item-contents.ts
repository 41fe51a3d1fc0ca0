import type { Observable } from 'rxjs';
import { fileTypeOf } from '../../../core/attachments/attachment';
import type { ExpandableRowItem } from '../../../kit/media/expandable-row/tqui-expandable-row.component';
import type { InventoryItemDetail, ItemAttachment, ItemRef } from '../inventory-items';

/** The item's picture for the viewer; none when the server has sent an empty one. */
export function pictureOf(
  { itemID }: ItemRef,
  { filename, description }: InventoryItemDetail,
  content?: Blob,
): ItemAttachment | undefined {
  if (!content?.size) return undefined;
  return {
    key: Number(itemID),
    filename: filename ?? '',
    title: description,
    size: content.size,
    content,
    ...(!filename?.includes('.') && { fileType: 'image' }),
  };
}

export function documentsOf(
  { pmsDocumentVos }: InventoryItemDetail,
  fetch: (documentId: string) => Observable<Blob>,
): ItemAttachment[] {
  return (pmsDocumentVos ?? []).map(({ documentId, file, remark, kbSize = 0 }) => ({
    key: documentId,
    filename: file,
    fileType: fileTypeOf(file),
    remarks: remark,
    size: kbSize * 1024,
    content: fetch(documentId),
  }));
}

interface StoreroomRow {
  readonly code: string;
  readonly quantity: number;
  readonly bins: readonly ExpandableRowItem[];
}

/** Where there is some, bin by bin. */
export function storeroomsOf({ estockStoreRoomsListVos }: InventoryItemDetail): StoreroomRow[] {
  return (estockStoreRoomsListVos ?? [])
    .filter(({ binQty }) => binQty > 0)
    .map(({ storeroomCode, binQty, binListVos }) => ({
      code: storeroomCode,
      quantity: binQty,
      bins: (binListVos ?? [])
        .filter(({ qty }) => qty > 0)
        .map(({ binCode, qty }) => ({ label: binCode, value: qty })),
    }));
}
