import type { Observable } from 'rxjs';
import type { AttachmentPreviewItem } from '../../kit/media/attachment-preview/attachment-preview';
import { getFileKind } from '../files/file-type';

/** A file on a page, with what the viewer shows of it and where its content comes from. */
export interface Attachment extends AttachmentPreviewItem {
  /**
   * A request, the bytes, or an address ("data:" and "blob:" too). Without one the page hands the viewer a preview of
   * its own, as for a file that is still being uploaded.
   */
  readonly content?: Observable<Blob> | Blob | string;
}

/** What a file is shown as and its icon is chosen by, from its name: "image", "pdf", "doc" or another extension. */
export const fileTypeOf = (filename: string): string => getFileKind(filename.split('.').at(-1)!);

export const kindOf = ({ fileType, filename }: Attachment): string => fileType ?? fileTypeOf(filename);
