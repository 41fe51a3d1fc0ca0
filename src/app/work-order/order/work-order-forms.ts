import { namedBlob } from '../../core/files/named-blob';
import type { WorkOrder } from './work-order';

/** What a completion sends: `request` as a JSON text, the tenant's signature as a picture. */
export interface CompletionFields {
  readonly id: number;
  readonly request: Partial<WorkOrder>;
  /** A PNG data URL, or null when signing was skipped. */
  readonly signature?: string | null;
}

export interface PhotoFields {
  /** A JPEG data URL; in the queue the key of one among `StoredPhotos`. */
  readonly file: string;
  readonly createdBy?: string;
  readonly createdDate?: string;
  readonly triggeredBy: string;
}

export function completionForm(fields: CompletionFields): FormData {
  const form = new FormData();
  for (const [name, value] of Object.entries(fields)) {
    if (name === 'signature' && value !== null) {
      const fileName = `${Date.now()}.png`;
      form.append(name, namedBlob(value, fileName, 'image/png'), fileName);
    } else {
      form.append(name, typeof value === 'object' ? JSON.stringify(value) : String(value));
    }
  }
  return form;
}

/** Throws when the photo's data URL can't be decoded. */
export function photoForm(
  { file, createdBy, createdDate, triggeredBy }: PhotoFields,
  isSignature: boolean,
): FormData {
  const form = new FormData();
  const fileName = `${Date.now()}.jpeg`;
  form.append('file', namedBlob(file, fileName, 'image/jpeg'), fileName);
  if (createdBy) {
    form.append('createdBy', createdBy);
    if (createdDate) form.append('createdDate', createdDate);
  }
  form.append('triggeredBy', triggeredBy);
  if (isSignature) form.append('isSignature', 'true');
  return form;
}
