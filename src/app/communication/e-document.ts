import type { EDocumentKind } from '../core/push/push-payload';

export type { EDocumentKind };

interface Readable {
  readonly id: string | number;
  /** Empty until its owner has opened it. */
  readonly readDate?: string | null;
}

export interface ELetter extends Readable {
  readonly description: string;
  readonly issuedAt: string;
}

export interface EPayslip extends Readable {
  readonly year: number;
  /** 1 to 12. */
  readonly month: number;
}

export interface ETax extends Readable {
  readonly year: number;
}

export type EDocument = ELetter | EPayslip | ETax;

/** The newest documents of each kind, newest first. */
export interface EDocumentHome {
  readonly eletter?: readonly ELetter[] | null;
  readonly epayslip?: readonly EPayslip[] | null;
  readonly etax?: readonly ETax[] | null;
}

export interface EDocumentFile {
  readonly data: {
    /** A PDF in base64. */
    readonly content: string;
    readonly attachmentName?: string;
    readonly period?: string;
  };
}

export interface EDocumentPreviewRequest {
  readonly type: EDocumentKind;
  /** As a list shows it; a notification knows only the id. */
  readonly data?: EDocument;
  readonly targetId?: string | number;
}

export interface EDocumentPreviewResult {
  readonly status: 'success' | 'error';
  readonly code?: string;
}

/** How the server says that it wants a passcode first. */
export const PASSCODE_NEEDED = '100001';

export const eDocumentName = ({ attachmentName, period }: EDocumentFile['data']): string => {
  if (!attachmentName) return `${period}.pdf`;
  return attachmentName.split('.').at(-1) === 'pdf' ? attachmentName : `${attachmentName}.pdf`;
};

/** The tax year that ends in this year: "2023/24". */
export const getTaxYearLabel = (year: number): string => `${year - 1}/${String(year).slice(-2)}`;
