import {
  ApplicationRef,
  createComponent,
  EnvironmentInjector,
  inject,
  inputBinding,
  Service,
} from '@angular/core';
import { outputToObservable } from '@angular/core/rxjs-interop';
import { merge, type Observable, take } from 'rxjs';
import type { Attachment } from '../core/attachments/attachment';
import { AttachmentViewerComponent } from '../core/attachments/attachment-viewer.component';
import { InitDataService } from '../core/init-data.service';

export interface EDocumentFile {
  readonly data: {
    /** A PDF in base64. */
    readonly content: string;
    readonly attachmentName?: string;
    readonly period?: string;
  };
}

/** Shows a letter, payslip or tax form over whatever page is open. */
@Service()
export class EDocumentViewer {
  private readonly app = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly initData = inject(InitDataService);

  /** Until the user closes it, `closed` says so, or the user has left: the next one must not read it. */
  async show({ data }: EDocumentFile, closed: Observable<unknown>): Promise<void> {
    const content = `data:application/pdf;base64,${data.content}`;
    const items: Attachment[] = [{ key: 0, filename: fileName(data), fileType: 'pdf', content }];
    const viewer = createComponent(AttachmentViewerComponent, {
      environmentInjector: this.environmentInjector,
      bindings: [inputBinding('items', () => items)],
    });
    this.app.attachView(viewer.hostView);
    const { dismissEvent } = await viewer.instance.presentModal({ initialItemIndex: 0 });
    merge(outputToObservable(dismissEvent), closed, this.initData.userLeft)
      .pipe(take(1))
      .subscribe(() => viewer.destroy());
  }
}

function fileName({ attachmentName, period }: EDocumentFile['data']): string {
  if (!attachmentName) return `${period}.pdf`;
  return attachmentName.split('.').at(-1) === 'pdf' ? attachmentName : `${attachmentName}.pdf`;
}
