import { computed, DestroyRef, inject, Service, signal } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { map, type Observable, Subject } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, endsSession, isOutage } from '../../core/requests/api-error';
import { ServerCode } from '../../core/requests/server-code';
import { CASE_STEPS, type CaseStep } from './case-steps';
import { type DefectReport, reportNumber } from '../records/defect-records';
import { type Change, SentSteps } from './sent-steps';

/** How a step is taken, and what comes of it. */
export interface StepRequest<Body, T> {
  /** What it changes, and the version of the report that the user has seen. */
  readonly body: Body;
  readonly request: (body: Body) => Observable<T>;
  /** The server has taken it. There is no answer when an earlier try had arrived. */
  readonly done: (answer: T | undefined) => unknown;
  /** It hasn't: what was entered comes back on screen, and the error over it. */
  readonly failed?: () => unknown;
}

interface Sent {
  readonly step: CaseStep;
  readonly answer: Promise<unknown>;
}

/**
 * Takes the steps of a report, such as approving it or adding a note: one at a time, and each once, also when an answer is
 * lost. The detail provides it for all its parts.
 */
@Service({ autoProvided: false })
export class CaseAction {
  private readonly dialogs = inject(CustomDialogService);
  private readonly steps = inject(SentSteps);
  private readonly translate = inject(TranslateService);
  private readonly sent = signal<Sent | undefined>(undefined);

  /** For the buttons: nothing else is sent until the answer is there. */
  readonly busy = computed(() => !!this.sent());
  readonly step = computed(() => this.sent()?.step);
  /** To what is being sent. It comes when the user has left the report, too. */
  readonly answer = computed(() => this.sent()?.answer);
  /** The server has refused something, perhaps because somebody else has changed the report meanwhile. */
  readonly refused = new Subject<void>();

  constructor() {
    inject(DestroyRef).onDestroy(() => this.drop());
  }

  async take<Body extends Change, T>(
    step: CaseStep,
    report: DefectReport,
    { body, request, done, failed }: StepRequest<Body, T>,
  ): Promise<void> {
    if (this.busy()) return;
    const answered = answerOf(
      this.steps.send(step, report, body, request).pipe(map((value) => ({ value }))),
    ).catch((failure: ApiError) => ({ failure }));
    const sent = { step, answer: answered };
    this.sent.set(sent);
    const answer = await answered;
    const isOwn = this.sent() === sent;
    if (isOwn) this.drop();
    // Without one, the request has been settled elsewhere.
    if (!answer) return;
    if ('failure' in answer) {
      // The dialog of an ended session must not be covered.
      if (isOwn && !endsSession(answer.failure)) {
        failed?.();
        if (!isOutage(answer.failure)) this.refused.next();
      }
      this.dialogs.showFailure(answer.failure, isOwn ? undefined : this.nameOf(step, report));
    } else if (isOwn) await done(answer.value);
  }

  /** For a user who is elsewhere by now. */
  private nameOf(step: CaseStep, report: DefectReport): string {
    const name: string = this.translate.instant(CASE_STEPS[step].name);
    return this.translate.instant('COMMON.NOT_DONE', { record: reportNumber(report), step: name });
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
