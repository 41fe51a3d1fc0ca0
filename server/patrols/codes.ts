import type { Clock } from '../clock.ts';
import type { Company } from '../company.ts';
import type { CheckPointType } from './routes.ts';

/** An NFC tag at a checkpoint. */
export interface Tag {
  /** Lower-case hexadecimal. */
  tagId: string;
  patrolLocationId: number;
  /** Inactive ones count for nothing on the phones. */
  status: 'A' | 'I';
  createdDate: string;
}

export interface QrCode {
  /** The text in the code. */
  qrCodeId: string;
  patrolLocationId: number;
  /** Empty for one out of use. */
  status: 'A' | '';
}

/** One at every checkpoint, and one of them out of use: that at the back staircase of T1 4/F. */
export function makeTags(clock: Clock, { checkpoints }: Company): Tag[] {
  return checkpoints.map(({ id, location }) => ({
    tagId: `04${id.toString(16).padStart(12, '0')}`,
    patrolLocationId: id,
    status: location === 'T1 4/F Back staircase' ? 'I' : 'A',
    createdDate: clock.from({ days: -200 }),
  }));
}

/** The same; the code of MAIN 6/F has been taken down. */
export function makeQrCodes({ checkpoints }: Company): QrCode[] {
  return checkpoints.map(({ id, location }) => ({
    qrCodeId: `BW-CP-${id}`,
    patrolLocationId: id,
    status: location === 'MAIN 6/F Back staircase' ? '' : 'A',
  }));
}

/** Whether guards can check in there. A checkpoint without a tag may still get one; without a QR code nobody can. */
export function isInUse(
  locationId: number,
  kind: CheckPointType,
  { nfcTags, qrCodes }: { nfcTags: Tag[]; qrCodes: QrCode[] },
): boolean {
  const isThere = ({ patrolLocationId }: Tag | QrCode) => patrolLocationId === locationId;
  return kind === 'NFC' ? nfcTags.find(isThere)?.status !== 'I' : !!qrCodes.find(isThere)?.status;
}
