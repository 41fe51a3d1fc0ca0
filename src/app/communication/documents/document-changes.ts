import { inject, Service, signal } from '@angular/core';
import { catchError, type Observable, of, throwError } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, noConnection } from '../../core/requests/api-error';
import { Network } from '../../platform/network';
import type { CommunicationDocument, StatusResponse } from './communication-document';
import { DocumentLists } from './document-lists';
import { DocumentService } from './document.service';
import { isGone, OpenedDocument } from './opened-document';

/** What the user can do about an open document: acknowledge it, or recall it. */
@Service({ autoProvided: false })
export class DocumentChanges {
  private readonly dialogs = inject(CustomDialogService);
  private readonly documents = inject(DocumentService);
  private readonly lists = inject(DocumentLists);
  private readonly network = inject(Network);
  private readonly opened = inject(OpenedDocument);

  /** A change is on its way, and takes no second tap. */
  readonly isSending = signal(false);

  confirmAcknowledge(document: CommunicationDocument): void {
    this.dialogs.ask({
      content: { text: 'ACKNOWLEDGE.COMFIRM_TIPS' },
      primaryBtn: { class: 'bg-green', onClick: () => void this.acknowledge(document) },
    });
  }

  confirmRecall({ id }: CommunicationDocument): void {
    this.dialogs.ask({
      header: {
        src: 'assets/icon/error-page/system-error.svg',
        class: 'session-expiring-img',
        text: 'INSTRUCTION.CONFIRM_TO_REMOVE_THIS_INSTRUCTION',
        style: { 'white-space': 'pre-line', 'text-align': 'center' },
      },
      content: {
        class: 'session-expiring-dialog-content',
        text: 'INSTRUCTION.RECALL_INSTRUCTION_CONTENT',
      },
      primaryBtn: { class: 'bg-green', onClick: () => void this.recall(id) },
      dialogWidth: '75vw',
    });
  }

  private async acknowledge(document: CommunicationDocument): Promise<void> {
    const { id } = document;
    const isDone = await this.send(this.documents.putDocumentAck(id));
    if (isDone) {
      this.lists.markAcknowledged(id);
      this.dialogs.showSnackbar(this.documents.kind.acknowledged(document), 'success', { duration: 3000 });
    }
    if (!this.opened.shows(id)) return;
    if (isDone) this.opened.document.set({ ...document, ack: true, ackDate: new Date().toISOString() });
    const current = await this.opened.load().catch((error: unknown) => {
      console.error('The document is as it was', error);
      return undefined;
    });
    // It had been acknowledged before, and only the answer was lost.
    if (!isDone && current?.ack) this.lists.markAcknowledged(id);
  }

  private async recall(id: number): Promise<void> {
    const recalled = this.documents.recallInstruction(id).pipe(
      catchError((failure: ApiError) =>
        // Perhaps by a recall whose answer was lost.
        isGone(failure) ? of<StatusResponse>({ status: 'SUCCESS' }) : throwError(() => failure),
      ),
    );
    if (!(await this.send(recalled))) return;
    this.dialogs.showSnackbar('INSTRUCTION.RECALLED_INSTRUCTION', 'success', { duration: 3000 });
    if (this.opened.shows(id)) this.opened.close();
    this.lists.load();
  }

  /** Whether the server has made the change; the user is told when it hasn't. */
  private async send(request: Observable<StatusResponse>): Promise<boolean> {
    if (this.isSending()) return false;
    this.isSending.set(true);
    try {
      const answer = await answerOf(this.network.online() ? request : noConnection);
      if (answer && answer.status !== 'SUCCESS') this.dialogs.showErrorInfo({ code: answer.status });
      return answer?.status === 'SUCCESS';
    } catch (failure) {
      this.dialogs.showFailure(failure as ApiError);
      return false;
    } finally {
      this.isSending.set(false);
    }
  }
}
