import { inject, inputBinding, Service } from '@angular/core';
import { outputToObservable } from '@angular/core/rxjs-interop';
import { merge, type Observable, take } from 'rxjs';
import { InitDataService } from '../core/init-data.service';
import { ModalService } from '../kit/core/modal/modal.service';
import { AttachmentPdfPreview } from '../kit/media/attachment-preview/attachment-preview';
import { TquiAttachmentPreviewModalComponent } from '../kit/media/attachment-preview/tqui-attachment-preview-modal.component';

export interface EDocumentFile {
  readonly data: {
    /** A PDF in base64. */
    readonly content: string;
    readonly attachmentName?: string;
    readonly period?: string;
  };
}

/** Shows a letter, payslip or tax form over the page. */
@Service()
export class EDocumentViewer {
  private readonly modals = inject(ModalService);
  private readonly initData = inject(InitDataService);

  /** Until the user closes it, `closed` says so, or the user has left: the next one must not read it. */
  show({ data }: EDocumentFile, closed: Observable<unknown>): void {
    const item = { key: 0, filename: fileName(data), fileType: 'pdf' };
    const [ref, viewer] = this.modals.open(TquiAttachmentPreviewModalComponent, [
      inputBinding('items', () => [item]),
      inputBinding('actions', () => []),
    ]);
    merge(outputToObservable(viewer.dismissEvent), closed, this.initData.userLeft)
      .pipe(take(1))
      .subscribe(() => ref.close());
    const url = `data:application/pdf;base64,${data.content}`;
    viewer.setPreview(item.key, new AttachmentPdfPreview({ src: { url } }));
  }
}

function fileName({ attachmentName, period }: EDocumentFile['data']): string {
  if (!attachmentName) return `${period}.pdf`;
  return attachmentName.split('.').at(-1) === 'pdf' ? attachmentName : `${attachmentName}.pdf`;
}
