import type { Observable } from 'rxjs';
import type { Attachment } from '../../core/attachments/attachment';
import type { DefectAttachment } from '../records/defect-records';
import type { DefectReportService } from '../defect-report.service';

/** A photo of a form, or of a record that the server has. */
export interface UploadItem extends Attachment {
  /** No two photos share one. */
  readonly key: string;
  /** The name under which it goes to the file store. */
  readonly uploadName: string;
  readonly content: Blob | Observable<Blob>;
  /** The same picture, smaller in bytes; of a new photo. */
  readonly thumbnail?: Blob;
  readonly thumbnailUrl?: string;
  /** Photos go up one after another; those behind the first wait. */
  readonly status: 'waiting' | 'uploading' | 'success' | 'error';
  /** Its keys in the file store, once it is there. */
  readonly value?: string;
  readonly thumbnailValue?: string;
  /** Of a photo that the server has already. */
  readonly id?: number | null;
}

interface NewPhoto {
  readonly content: Blob;
  readonly thumbnail: Blob;
}

/** Only a photo that was taken for this form can be uploaded. */
export const isNew = (photo: UploadItem): photo is UploadItem & NewPhoto => !!photo.thumbnail;

const shownAs = { filename: 'image', fileType: 'image' };

export const newPhoto = (content: Blob, thumbnail: Blob): UploadItem & NewPhoto => {
  const key = crypto.randomUUID();
  return {
    ...shownAs,
    key,
    uploadName: `${key}.jpeg`,
    content,
    size: content.size,
    thumbnail,
    thumbnailUrl: URL.createObjectURL(thumbnail),
    status: 'waiting',
  };
};

/** The photos of a record in their order, for `app-image-preview`. */
export const storedPhotos = (
  attachments: readonly DefectAttachment[] | undefined,
  defects: Pick<DefectReportService, 'getFileByKey'>,
): UploadItem[] =>
  (attachments ?? [])
    .toSorted((one, other) => one.displaySeq - other.displaySeq)
    .map(({ attachment: { id, displayName, s3Id, s3ThumbnailId, size } }) => ({
      ...shownAs,
      key: s3Id,
      uploadName: displayName,
      content: defects.getFileByKey(s3Id),
      size,
      status: 'success',
      value: s3Id,
      thumbnailValue: s3ThumbnailId,
      id,
    }));

/** What a request says of photos that the file store has; `detail` is a field that only some requests have. */
export const attachmentsOf = (photos: readonly UploadItem[], detail?: 'id' | 'size'): DefectAttachment[] =>
  photos.map(({ id = null, uploadName, value = '', thumbnailValue = '', size }, displaySeq) => ({
    displaySeq,
    attachment: {
      ...(detail === 'id' && { id }),
      displayName: uploadName,
      s3Id: value,
      s3ThumbnailId: thumbnailValue,
      ...(detail === 'size' && { size }),
    },
  }));
