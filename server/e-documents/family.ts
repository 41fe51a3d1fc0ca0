/*
 * Serves the signed-in account its own letters, payslips and tax forms, and opens their PDF files
 * only after a passcode. The document paths all pick from the records through `of`, so the id of
 * somebody else's document is answered like an unknown one. For a file, the calls run in order:
 * generate, verify, then the file path. These three share one row per user in
 * `eDocumentPasscodes`, whose `openUntil` stays null until the passcode is right.
 */
import type { FastifyRequest } from 'fastify';
import { ApiError, refusals } from '../api-error.ts';
import { type Family, needs } from '../family.ts';
import { pdfOf } from '../pdf.ts';
import type { Account } from '../users/accounts.ts';
import { type EDocument, type EDocumentKind, makeEDocuments } from './e-documents.ts';

interface EDocumentRecords {
  eDocuments: EDocument[];
  /** Who has been sent a passcode, and until when it has opened their documents. */
  eDocumentPasscodes: { userId: number; session: string; openUntil: string | null }[];
}

interface ListQuery {
  page?: string;
  size?: string;
  searchText?: string;
  year?: string;
}

interface OtpRequest {
  employeeId: string;
  smsPhoneNoRegionCode: string;
  smsPhoneNo: string;
}

type OneRequest = FastifyRequest<{ Params: { kind: EDocumentKind; id: string } }>;

/**
 * Counted from the verification: a download does not move `openUntil`, so it does not lengthen the
 * time.
 */
const openFor = { minutes: 5 };
const names: Record<EDocumentKind, string> = { 'e-letter': 'Letter', 'e-payslip': 'Payslip', 'e-tax': 'Tax' };

/** Letters, payslips and tax forms. Their files open for five minutes after a passcode. */
export const eDocuments: Family<EDocumentRecords> = {
  records: (clock, company) => ({ eDocuments: makeEDocuments(clock, company), eDocumentPasscodes: [] }),

  paths(api, backEnd) {
    const reads = needs('OVK_OP:rEDoc');
    // `filter` keeps the order of the records, on which the newest-first lists rest, and hands on
    // the documents themselves, so setting `readDate` on one changes the record.
    const of = ({ userId }: Account, kind: EDocumentKind) =>
      backEnd.records.eDocuments.filter((document) => document.userId === userId && document.kind === kind);
    // The id comes from the URL as text: "12" finds document 12, while "abc" turns into NaN, which
    // equals no id. The kind has to fit too, so a payslip's id under `e-letter` is refused.
    const asked = ({ account, params }: OneRequest) => {
      const document = of(account, params.kind).find(({ id }) => id === Number(params.id));
      if (!document) throw refusals.notAvailable();
      return document;
    };
    const passcodeOf = ({ userId }: Account) =>
      backEnd.records.eDocumentPasscodes.find((passcode) => passcode.userId === userId);
    // A sign-in by phone has limits and tries of its own.
    const phoneOf = ({ contactNo }: Account) => `e-documents ${contactNo}`;

    api.get('/e-document/home', reads, ({ account, query }) => {
      const sizes = query as Record<'eLetterSize' | 'ePayslipSize' | 'eTaxSize', string>;
      // A size of "3" gives the first three. A missing size turns into NaN, which `slice` takes as
      // 0, so that list is empty.
      const newest = (kind: EDocumentKind, size: string) => of(account, kind).slice(0, Number(size));
      return {
        eletter: newest('e-letter', sizes.eLetterSize),
        epayslip: newest('e-payslip', sizes.ePayslipSize),
        etax: newest('e-tax', sizes.eTaxSize),
      };
    });

    // A Set keeps the order of first appearance, so the years come newest first. With a clock in
    // March 2024 the twenty payslips run from February 2024 back to July 2022, which gives 2024,
    // 2023, 2022.
    api.get('/e-document/e-payslip/year', reads, ({ account }) => [
      ...new Set(of(account, 'e-payslip').map(({ year }) => year)),
    ]);

    api.get<{ Params: { kind: EDocumentKind }; Querystring: ListQuery }>(
      '/e-document/:kind',
      reads,
      ({ account, params, query }) => {
        // Without a search text everything matches. With one, payslips and tax forms drop out, as
        // they have no description.
        const text = (query.searchText ?? '').toLowerCase();
        const found = of(account, params.kind).filter(
          ({ description = '', year }) =>
            description.toLowerCase().includes(text) && (!query.year || year === Number(query.year)),
        );
        // Pages count from 0. Of 14 letters, page 1 with size 10 is `slice(10, 20)`, the last
        // four, and `totalPages` is 2.
        const [number, size] = [Number(query.page), Number(query.size)];
        return {
          content: found.slice(number * size, (number + 1) * size),
          totalElements: found.length,
          totalPages: Math.ceil(found.length / size),
        };
      },
    );

    api.get('/e-document/:kind/:id/file', (request: OneRequest) => {
      const { kind, year, month, description } = asked(request);
      const { openUntil } = passcodeOf(request.account) ?? {};
      // Covers three cases: no passcode asked for, one not yet answered, and a time that has run
      // out.
      if (!openUntil || Date.parse(openUntil) < backEnd.clock.now())
        throw new ApiError(403, '100001', 'Passcode needed', 'Please authenticate.');
      // A payslip of March 2024 gives "2024-03", a tax form of 2023 just "2023". A letter has
      // neither, and its period is not used below.
      const period = month ? `${year}-${String(month).padStart(2, '0')}` : String(year);
      const title = kind === 'e-letter' ? description! : `${names[kind]} ${period}`;
      // Only the characters from space to tilde stay in the name, so a Chinese part of it is left
      // out of the PDF.
      const { bytes } = pdfOf([title, request.account.displayName.replace(/[^ -~]+/g, ''), 'Confidential']);
      const content = bytes.toString('base64');
      // Base64, because JSON cannot carry raw bytes.
      return { data: kind === 'e-letter' ? { content, attachmentName: title } : { content, period } };
    });

    api.post('/e-document/:kind/read/:id', (request: OneRequest) => {
      const document = asked(request);
      // Only the first reading sets the date; later calls answer with that same date.
      document.readDate ??= backEnd.clock.from();
      return { readDate: document.readDate };
    });

    api.post<{ Body: OtpRequest }>('/e-document/otp/generate', ({ account, body }) => {
      if (body.employeeId !== account.staffNo) throw new ApiError(400, '10013', 'Unknown staff number');
      if (body.smsPhoneNo !== account.contactNo || body.smsPhoneNoRegionCode !== account.regionCode)
        throw new ApiError(400, '10014', 'Not the phone number of this staff number');
      // Comes before the records change: when it throws for too many requests, the earlier row and
      // its open time stay as they were.
      const session = backEnd.passcodes.send(phoneOf(account));
      // Replaces the user's row, which keeps it to one per user. Asking again therefore also
      // closes files that an earlier passcode had opened.
      const others = backEnd.records.eDocumentPasscodes.filter(({ userId }) => userId !== account.userId);
      backEnd.records.eDocumentPasscodes = [...others, { userId: account.userId, session, openUntil: null }];
      return {};
    });

    api.post<{ Body: { otp: string } }>('/e-document/otp/verify', ({ account, body }) => {
      const passcode = passcodeOf(account);
      // Null means that the passcode was right; a text is the session for the next try.
      const nextTry = backEnd.passcodes.check(phoneOf(account), passcode?.session ?? '', body.otp);
      if (!passcode) throw refusals.notAvailable();
      if (nextTry) {
        // `check` has used up the old session, so without this line the next answer would be
        // refused even when right. The third wrong answer still gets a session, but one that no
        // longer opens a try.
        passcode.session = nextTry;
        throw new ApiError(400, '10016', 'Passcode incorrect');
      }
      passcode.openUntil = backEnd.clock.from(openFor);
      return {};
    });
  },
};
