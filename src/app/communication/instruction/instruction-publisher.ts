import { inject, Service } from '@angular/core';
import { Router } from '@angular/router';
import { arrivalQuestion } from '../../core/dialog/arrival-question';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { InitDataService } from '../../core/pages/init-data.service';
import { answerOf } from '../../core/requests/answer-of';
import type { ApiError } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { InstructionService } from '../instruction.service';
import { DraftState } from './draft-state';
import { InstructionFiles } from './instruction-files';
import type { InstructionCreateRequest } from './instruction-request';
import { InstructionSender } from './instruction-sender';

const LIST = '/admin/instruction';
export const FORM = `${LIST}/add`;

/**
 * Publishes what the form holds. That goes on when the user leaves the form: they learn how it ended wherever they are,
 * and what could not be published is in the form still.
 */
@Service()
export class InstructionPublisher {
  private readonly dialogs = inject(CustomDialogService);
  private readonly files = inject(InstructionFiles);
  private readonly instructions = inject(InstructionService);
  private readonly request = new LatestRequest();
  private readonly router = inject(Router);
  private readonly sender = inject(InstructionSender);
  private readonly state = inject(DraftState);
  /** It came to nothing after the user had left. */
  private isKept = false;

  readonly isSending = this.request.busy;

  constructor() {
    inject(InitDataService).userLeft.subscribe(() => {
      this.request.drop();
      this.discard();
    });
  }

  /** What the form opens with: a fresh draft, unless the last one is on its way or could not be published. */
  open(): void {
    if (!this.isSending() && !this.isKept) this.discard();
    this.isKept = false;
  }

  async publish(request: InstructionCreateRequest): Promise<void> {
    if (this.isSending()) return;
    try {
      const arrival = await answerOf(this.request.ask(this.sender.send(request)));
      if (!arrival) return;
      const { answer, isOutdated } = arrival;
      if (answer.status !== 'SUCCESS') {
        this.keep();
        this.dialogs.showErrorInfo({ code: answer.status });
      } else if (isOutdated) {
        this.keep();
        this.dialogs.ask(
          arrivalQuestion(
            () => this.view(answer.data?.id),
            () => this.publishAnother(request),
          ),
        );
      } else {
        this.dialogs.showSnackbar('INSTRUCTION.INSTRUCTION_PUBLISHED', 'success', { duration: 3000 });
        if (this.isFormOpen()) return this.view(answer.data?.id);
        this.discard();
        this.instructions.published.next();
      }
    } catch (failure) {
      if (this.isFormOpen()) return this.dialogs.showFailure(failure as ApiError);
      this.keep();
      this.dialogs.ask({
        content: { text: 'INSTRUCTION.NOT_PUBLISHED' },
        primaryBtn: { text: 'KIT.OPEN', onClick: () => void this.router.navigateByUrl(FORM) },
      });
    }
  }

  private publishAnother(request: InstructionCreateRequest): void {
    this.sender.forget();
    void this.publish(request);
  }

  private view(id?: number): void {
    this.instructions.isBackByAdd = true;
    // Nothing is lost any longer, also for a press on Back while the form slides away.
    this.state.isDataChange.set(false);
    this.isKept = false;
    void this.router.navigate([LIST], { queryParams: { id } });
  }

  private isFormOpen(): boolean {
    return this.router.url.startsWith(FORM);
  }

  private keep(): void {
    this.isKept = !this.isFormOpen();
  }

  private discard(): void {
    this.sender.forget();
    this.state.reset();
    this.files.clear();
    this.isKept = false;
  }
}
