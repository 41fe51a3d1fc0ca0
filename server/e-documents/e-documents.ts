import type { Clock } from '../clock.ts';
import type { Company } from '../company.ts';

export type EDocumentKind = 'e-letter' | 'e-payslip' | 'e-tax';

/** A letter, payslip or tax form, which nobody but its owner may see. */
export interface EDocument {
  id: number;
  userId: number;
  kind: EDocumentKind;
  issuedAt: string;
  /** Of a letter. */
  description?: string;
  /** Of a payslip or a tax form. */
  year?: number;
  /** Of a payslip: 1 to 12. */
  month?: number;
  readDate: string | null;
}

const letters = [
  'Annual leave balance for the coming year',
  'Medical insurance: new panel clinics in Kowloon and on Hong Kong Island, and how to register with them',
  'Your uniform order is ready for collection',
  'Salary review',
  'Training record: work above ground',
  'Mandatory provident fund: annual benefit statement',
];

/** Of everybody who reads e-documents, newest first within a kind. Only the newest of each kind is unread. */
export function makeEDocuments(clock: Clock, { accounts }: Company): EDocument[] {
  const [year, month] = clock.at('12:00').slice(0, 7).split('-').map(Number);
  const made: EDocument[] = [];
  const add = (document: Omit<EDocument, 'id' | 'readDate'>, isNew: boolean) =>
    made.push({ ...document, id: made.length + 1, readDate: isNew ? null : document.issuedAt });

  for (const { userId, operationCodeList } of accounts) {
    if (!operationCodeList.includes('OVK_OP:rEDoc')) continue;
    for (let index = 0; index < 14; index++) {
      const description = letters[index % letters.length];
      const issuedAt = clock.from({ days: -2 * index, hours: -3 });
      add({ userId, kind: 'e-letter', issuedAt, description }, index === 0);
    }
    for (let index = 0; index < 20; index++) {
      const paid = new Date(Date.UTC(year, month - 2 - index));
      const issuedAt = clock.from({ days: -2 - 30 * index });
      const period = { year: paid.getUTCFullYear(), month: paid.getUTCMonth() + 1 };
      add({ userId, kind: 'e-payslip', issuedAt, ...period }, index === 0);
    }
    for (let index = 0; index < 3; index++) {
      const issuedAt = clock.from({ days: -200 - 365 * index });
      add({ userId, kind: 'e-tax', issuedAt, year: year - 1 - index }, index === 0);
    }
  }
  return made;
}
