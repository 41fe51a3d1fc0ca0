import { inject, injectAsync, Service, signal } from '@angular/core';
import { NavigationStart, Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import {
  filter,
  finalize,
  forkJoin,
  from,
  merge,
  NEVER,
  type Observable,
  Subject,
  takeUntil,
  tap,
} from 'rxjs';
import { DateService } from '../core/date/date.service';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { InitDataService } from '../core/pages/init-data.service';
import { answerOf } from '../core/requests/answer-of';
import { Api, type ApiOptions, apiPath, type Query } from '../core/requests/api';
import type { ApiError } from '../core/requests/api-error';
import type { Page } from '../core/requests/paged-list';
import { ServerCode } from '../core/requests/server-code';
import { UserService } from '../core/session/user.service';
import {
  type EDocument,
  type EDocumentFile,
  type EDocumentHome,
  type EDocumentKind,
  type EDocumentPreviewRequest,
  type EDocumentPreviewResult,
  type ELetter,
  type EPayslip,
  type ETax,
  PASSCODE_NEEDED,
} from './e-document';
import { downloadNotice } from './e-document/download-notice';

const PATHS: Readonly<Record<EDocumentKind, string>> = {
  eLetter: 'e-letter',
  ePayslip: 'e-payslip',
  eTax: 'e-tax',
};

/** Letters, payslips and tax forms of the signed-in user. */
@Service()
export class EDocumentService {
  private readonly api = inject(Api);
  private readonly dates = inject(DateService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserService);
  private readonly userLeft = inject(InitDataService).userLeft;
  private readonly viewer = injectAsync(() => import('./e-document-viewer').then((m) => m.EDocumentViewer));
  private readonly passcodeDialog = injectAsync(() =>
    import('./e-document/passcode/passcode-dialog').then((m) => m.PasscodeDialog),
  );

  private readonly fetching = signal(false);
  /** The user waits for a document. */
  readonly isFetching = this.fetching.asReadonly();
  /** What was read since its list came, as kind and id. */
  private readonly readHere = signal<ReadonlySet<string>>(new Set());
  /** How old a letter is, in days, when its date says more than its age. */
  private readonly eLetterDay = signal(5);
  private isClickCard = false;

  /** An open document or passcode dialog gives way, and so does one that is still on its way. */
  readonly closeEdocumentPreview$ = new Subject<void>();
  /** Then a late answer opens nothing. */
  private readonly abandoned = merge(this.closeEdocumentPreview$, this.userLeft);
  /** What stands over the page goes with it: it must not cover the next one. */
  readonly pageLeft = merge(
    this.router.events.pipe(filter((event) => event instanceof NavigationStart)),
    this.userLeft,
  );

  constructor() {
    this.userLeft.subscribe(() => this.readHere.set(new Set()));
  }

  getELetters(params: Query): Observable<Page<ELetter>> {
    return this.get('e-letter', params);
  }

  getEPayslips(params: Query): Observable<Page<EPayslip>> {
    return this.get('e-payslip', params);
  }

  getEPayslipYear(): Observable<number[]> {
    return this.get('e-payslip/year');
  }

  getTaxes(params: Query): Observable<Page<ETax>> {
    return this.get('e-tax', params);
  }

  getEdocumentHomePage(sizes = { eLetterSize: 1, ePayslipSize: 1, eTaxSize: 1 }): Observable<EDocumentHome> {
    return this.get('home', sizes);
  }

  generateOTP(staff: {
    employeeId: string;
    smsPhoneNoRegionCode: string;
    smsPhoneNo: string;
  }): Observable<unknown> {
    return this.api.post('e-document/otp/generate', staff);
  }

  verifyOTP(answer: { otp: string }): Observable<unknown> {
    return this.api.post('e-document/otp/verify', answer);
  }

  /** Labels of letters follow when it has come; without it they stay as they are. */
  loadELetterDay(): void {
    this.api.get<{ value: string }>('param', { code: 'E_LETTER_NEW_STATUS_THRESHOLD' }).subscribe({
      next: ({ value }) => this.eLetterDay.set(Number(value) || 5),
      error: (failure: unknown) => console.error('No age limit for letters', failure),
    });
  }

  // What templates and computed values ask here follows when a document is read or the language changes.

  isNew(type: EDocumentKind, { id, readDate }: EDocument): boolean {
    return !readDate && !this.readHere().has(`${type}/${id}`);
  }

  formatIssuedAtTime({ issuedAt }: ELetter): string {
    return this.dates.ago(issuedAt, this.eLetterDay());
  }

  /** "MAR 2024" or "2024年03月" */
  formatLabel({ year, month }: EPayslip): string {
    return this.dates
      .translateInfo('month', new Date(year, month - 1), undefined, this.translate.currentLang())
      .toUpperCase();
  }

  /** What the user taps in a list or on a card, if they have the right to read it. */
  async open(type: EDocumentKind, data: EDocument): Promise<void> {
    if (this.user.hasPermission('OVK_OP:rEDocDetail')) await this.openFromPage({ type, data });
  }

  /** Another tap meanwhile does nothing, and a document that comes late doesn't open on the next page. */
  async openFromPage(request: EDocumentPreviewRequest): Promise<void> {
    if (this.isClickCard) return;
    this.isClickCard = true;
    await this.pdfPreview(request, this.pageLeft);
    this.isClickCard = false;
  }

  /** Never rejects: a failure has been shown, and its code is in the result. After `dropped` nobody waits for it. */
  async pdfPreview(
    request: EDocumentPreviewRequest,
    dropped: Observable<unknown> = NEVER,
  ): Promise<EDocumentPreviewResult> {
    const abandoned = merge(this.abandoned, dropped);
    this.fetching.set(true);
    try {
      const ready = forkJoin([this.viewer(), this.getRequestObservable(request)]);
      const answer = await answerOf(
        ready.pipe(
          downloadNotice(this.dialogs),
          takeUntil(abandoned),
          finalize(() => this.fetching.set(false)),
        ),
      );
      if (!answer) return { status: 'error' };
      const [viewer, file] = answer;
      void viewer.show(file);
      return { status: 'success' };
    } catch (failure) {
      const { code } = failure as ApiError;
      if (code === PASSCODE_NEEDED) await this.openOTPDialog(request, abandoned);
      else this.showOpeningFailure(failure as ApiError);
      return { status: 'error', code };
    }
  }

  /** The file; once it is there, the document counts as read. */
  getRequestObservable({ type, data, targetId }: EDocumentPreviewRequest): Observable<EDocumentFile> {
    const id = targetId ?? data?.id ?? '';
    return this.get<EDocumentFile>(apiPath`${PATHS[type]}/${id}/file`, {}, { handles10005: true }).pipe(
      tap(() => {
        if (!data || this.isNew(type, data)) this.markRead(type, id);
      }),
    );
  }

  showOpeningFailure(failure: ApiError): void {
    if (failure.code === ServerCode.Gone) void this.router.navigate(['/admin/generalError/eDocNotAvailable']);
    else this.dialogs.showFailure(failure);
  }

  /** Nothing of them stays on the device. */
  private get<T>(path: string, query: Query = {}, options: ApiOptions = {}): Observable<T> {
    return this.api.get(`e-document/${path}`, query, { ...options, cache: 'no-store' });
  }

  /** Fulfilled when the dialog has gone. It shows the document by itself. */
  private async openOTPDialog(
    request: EDocumentPreviewRequest,
    abandoned: Observable<unknown>,
  ): Promise<void> {
    try {
      const dialog = await answerOf(from(this.passcodeDialog()).pipe(takeUntil(abandoned)));
      await dialog?.open(request);
    } catch (failure) {
      this.showOpeningFailure(failure as ApiError);
    }
  }

  private markRead(type: EDocumentKind, id: string | number): void {
    this.api
      .post(apiPath`e-document/${PATHS[type]}/read/${id}`)
      .pipe(takeUntil(this.userLeft))
      .subscribe({
        next: () => this.readHere.update((read) => new Set(read).add(`${type}/${id}`)),
        // It can be read all the same when the server doesn't learn of it.
        error: (failure: unknown) => console.error('E-document not marked as read', failure),
      });
  }
}
