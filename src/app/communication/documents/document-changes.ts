import { inject, Service, signal } from '@angular/core';
import { catchError, type Observable, of, throwError } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isGone, noConnection } from '../../core/requests/api-error';
import { WayBack } from '../../core/pages/way-back';
import { Network } from '../../platform/network';
import type { CommunicationDocument, StatusResponse } from './communication-document';
import { DocumentLists } from './document-lists';
import { DocumentService } from './document.service';
import { OpenedDocument } from './opened-document';

const isOver = ({ ackDeadline, expiryDateTime }: CommunicationDocument) =>
  Date.parse(ackDeadline ?? expiryDateTime) < Date.now();

/** What the user can do about an open document: acknowledge it, or recall it. */
@Service({ autoProvided: false })
export class DocumentChanges {
  private readonly dialogs = inject(CustomDialogService);
  private readonly documents = inject(DocumentService);
  private readonly lists = inject(DocumentLists);
  private readonly network = inject(Network);
  private readonly opened = inject(OpenedDocument);
  private readonly wayBack = inject(WayBack);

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
    const status = await this.send(this.documents.putDocumentAck(id));
    if (status === 'SUCCESS') {
      this.tellAcknowledged(document);
      if (this.opened.shows(id))
        this.opened.document.set({ ...document, ack: true, ackDate: new Date().toISOString() });
    }
    if (!this.opened.shows(id)) return;
    const current = await this.opened.load().catch((error: unknown) => {
      console.error('The document is as it was', error);
      return undefined;
    });
    if (status === 'SUCCESS') return;
    // On another device, or here: only the answer was lost.
    if (current?.ack) this.tellAcknowledged(document);
    else if (!status) return;
    else if (current && isOver(current))
      this.dialogs.showSnackbar('CIRCULAR_MEMO.ACKNOWLEDGE_EXPIRED', 'failed');
    else this.dialogs.showErrorInfo({ code: status });
  }

  private tellAcknowledged(document: CommunicationDocument): void {
    this.lists.markAcknowledged(document.id);
    this.dialogs.showSnackbar(this.documents.kind.acknowledged(document), 'success', { duration: 3000 });
  }

  private async recall(id: number): Promise<void> {
    const recalled = this.documents.recallInstruction(id).pipe(
      catchError((failure: ApiError) =>
        // Perhaps by a recall whose answer was lost.
        isGone(failure) ? of<StatusResponse>({ status: 'SUCCESS' }) : throwError(() => failure),
      ),
    );
    const status = await this.send(recalled);
    if (status && status !== 'SUCCESS') this.dialogs.showErrorInfo({ code: status });
    if (status !== 'SUCCESS') return;
    this.dialogs.showSnackbar('INSTRUCTION.RECALLED_INSTRUCTION', 'success', { duration: 3000 });
    this.lists.remove(id);
    if (!this.opened.shows(id)) return;
    this.opened.leave();
    void this.wayBack.leaveRecord();
  }

  /** What the server says of the change. Without an answer the user is told so. */
  private async send(request: Observable<StatusResponse>): Promise<string | undefined> {
    if (this.isSending()) return undefined;
    this.isSending.set(true);
    try {
      return (await answerOf(this.network.online() ? request : noConnection))?.status;
    } catch (failure) {
      // Then the page says so in its place.
      if (!isGone(failure as ApiError)) this.dialogs.showFailure(failure as ApiError);
      return undefined;
    } finally {
      this.isSending.set(false);
    }
  }
}
