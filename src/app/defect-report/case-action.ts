import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, Subject } from 'rxjs';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { answerOf } from '../core/requests/answer-of';
import { type ApiError, endsSession, isOutage } from '../core/requests/api-error';
import { ServerCode } from '../core/requests/server-code';
import { reportNumber } from './defect-records';

/** What can be done to a report, as its buttons say it. */
const STEPS = {
  approve: 'DEFECT_REPORT.APPROVED_BTN',
  cancel: 'COMMON.CANCEL',
  complete: 'DEFECT_REPORT.COMPLETE',
  reject: 'DEFECT_REPORT.REJECT',
  close: 'DEFECT_REPORT.CLOSE',
  note: 'DEFECT_REPORT.NOTE',
  passTo: 'DEFECT_REPORT.PASS_TO',
  type: 'DEFECT_REPORT.EDIT_DEFECT_GENERAL_TYPE',
  location: 'DEFECT_REPORT.LOCATION',
  convert: 'DEFECT_REPORT.CONVERT',
} as const;

export interface ActionOutcome<T> {
  /** What is done, for the button that shows it. */
  readonly step: keyof typeof STEPS;
  /** The server has done it. */
  readonly done: (answer: T) => unknown;
  /** It hasn't: what was entered comes back on screen, and the error over it. */
  readonly failed?: () => unknown;
}

interface Sent {
  readonly step: string;
  readonly answer: Promise<unknown>;
}

/**
 * Sends what a user does to a report, such as approving it or adding a note: one thing at a time, and each once. The
 * detail provides it for all its parts.
 */
@Service({ autoProvided: false })
export class CaseAction {
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly sent = signal<Sent | undefined>(undefined);

  /** For the buttons: nothing else is sent until the answer is there. */
  readonly busy = computed(() => !!this.sent());
  readonly step = computed(() => this.sent()?.step);
  /** To what is being sent. It comes when the user has left the report, too. */
  readonly answer = computed(() => this.sent()?.answer);
  /** What is on screen. */
  report?: Parameters<typeof reportNumber>[0];
  /** The server has refused something, perhaps because somebody else has changed the report meanwhile. */
  readonly refused = new Subject<void>();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.drop());
  }

  async run<T>(request: Observable<T>, outcome: ActionOutcome<T>): Promise<void> {
    if (this.busy()) return;
    const answered = answerOf(request.pipe(map((value) => ({ value })))).catch((failure: ApiError) => ({
      failure,
    }));
    const { report } = this;
    const sent = { step: outcome.step, answer: answered };
    this.sent.set(sent);
    const answer = await answered;
    const isOwn = this.sent() === sent;
    if (isOwn) this.drop();
    // Without one, the request has been settled elsewhere.
    if (!answer) return;
    if ('failure' in answer) {
      // The dialog of an ended session must not be covered.
      if (isOwn && !endsSession(answer.failure)) {
        outcome.failed?.();
        if (!isOutage(answer.failure)) this.refused.next();
      }
      this.dialogs.showFailure(answer.failure, isOwn ? undefined : this.nameOf(outcome.step, report));
    } else if (isOwn) await outcome.done(answer.value);
  }

  /** For a user who is elsewhere by now. */
  private nameOf(step: keyof typeof STEPS, report: CaseAction['report']): string {
    const record = report && reportNumber(report);
    return this.translate.instant('COMMON.NOT_DONE', { record, step: this.translate.instant(STEPS[step]) });
  }

  /** Another report is shown: a late answer touches it no more than a page that has gone. */
  drop(): void {
    this.sent.set(undefined);
  }
}

/** For answers that tell in `status` whether the server has done it: any but "SUCCESS" is a failure. */
export const succeeded = map(<T extends { readonly status: string }>(answer: T): T => {
  if (answer?.status === 'SUCCESS') return answer;
  throw { code: ServerCode.None, message: 'Refused', description: 'Refused' } satisfies ApiError;
});
