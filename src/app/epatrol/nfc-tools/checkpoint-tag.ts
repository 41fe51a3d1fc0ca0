import { environment } from '../../../environments/environment';
import type { Environment } from '../../../environments/environment.model';

/**
 * A checkpoint's tag names this app, so that the phone opens it, and is locked for good. Commands are written as the phone
 * takes them; each read returns four pages of four bytes, from the page in its second byte on.
 */
export const READ_CONTENT = ['30 09 00 00', '30 0D 00 00'];
export const READ_LOCK = '30 02 00 00';
/** Can't be undone. */
export const LOCK = 'A2 02 00 00 FF FF 00 00';
export const READ_BLANK = ['30 05 00 00', ...READ_CONTENT];

/** So many empty bytes in a row make a blank tag of the twelve pages that `READ_BLANK` reads. */
const BLANK_BYTES = 44;

const decoded = (answers: readonly Uint8Array[]) =>
  answers.map((bytes) => String.fromCharCode(...bytes)).join('');

/** Whether this app, or an earlier patrol app, has written what `READ_CONTENT` read. */
export function isOwnTag(
  content: readonly Uint8Array[],
  {
    androidPackageId,
    legacyPatrolPackageSuffix,
  }: Pick<Environment, 'androidPackageId' | 'legacyPatrolPackageSuffix'> = environment,
): boolean {
  const text = decoded(content);
  // Every text contains the empty one.
  return [androidPackageId, legacyPatrolPackageSuffix].some((name) => !!name && text.includes(name));
}

/** Whether the answer to `READ_LOCK` is that of a locked tag. */
export function ensureResponseIs([, , first, second]: Uint8Array): boolean {
  return (first === 0xff || first === 0xf8) && second === 0xff;
}

export const isBlank = (answers: readonly Uint8Array[]): boolean =>
  decoded(answers).includes('\0'.repeat(BLANK_BYTES));
