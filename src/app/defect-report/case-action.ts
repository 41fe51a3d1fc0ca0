import { DestroyRef, inject, Service, signal } from '@angular/core';
import { map, type Observable } from 'rxjs';
import { CustomDialogService } from '../core/dialog/custom-dialog.service';
import { answerOf } from '../core/requests/answer-of';
import { type ApiError, endsSession } from '../core/requests/api-error';

export interface ActionOutcome<T> {
  /** The server has done it. */
  readonly done: (answer: T) => unknown;
  /** It hasn't: what was entered comes back on screen, and the error over it. */
  readonly failed?: () => unknown;
}

/**
 * Sends what a user does to a report once, such as approving it or adding a note. A component that provides it sends one
 * thing at a time; the outcome is its own only while it exists, so that a late answer touches no other report.
 */
@Service({ autoProvided: false })
export class CaseAction {
  private readonly dialogs = inject(CustomDialogService);
  private readonly host = inject(DestroyRef);
  private readonly sending = signal(false);

  /** For the button: nothing else is sent until the answer is there. */
  readonly busy = this.sending.asReadonly();

  async run<T>(request: Observable<T>, { done, failed }: ActionOutcome<T>): Promise<void> {
    if (this.sending()) return;
    this.sending.set(true);
    let answer: { readonly value: T } | undefined;
    try {
      answer = await answerOf(request.pipe(map((value) => ({ value }))));
    } catch (error) {
      const failure = error as ApiError;
      // The dialog of an ended session must not be covered.
      if (!this.host.destroyed && !endsSession(failure)) failed?.();
      this.dialogs.showFailure(failure);
    } finally {
      this.sending.set(false);
    }
    // Without one, the request has been settled elsewhere.
    if (answer && !this.host.destroyed) await done(answer.value);
  }
}

/** For answers that tell in `status` whether the server has done it: any but "SUCCESS" is a failure. */
export const succeeded = map(<T extends { readonly status: string }>(answer: T): T => {
  if (answer?.status === 'SUCCESS') return answer;
  throw { code: '0', message: 'Refused', description: 'Refused' } satisfies ApiError;
});
