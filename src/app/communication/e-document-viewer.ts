import {
  ApplicationRef,
  createComponent,
  EnvironmentInjector,
  inject,
  inputBinding,
  Service,
} from '@angular/core';
import { outputToObservable } from '@angular/core/rxjs-interop';
import { endWith, firstValueFrom, merge } from 'rxjs';
import type { Attachment } from '../core/attachments/attachment';
import { AttachmentViewerComponent } from '../core/attachments/attachment-viewer.component';
import { CachedFiles } from '../platform/cached-files';
import { type EDocumentFile, eDocumentName } from './e-document';
import { EDocumentService } from './e-document.service';

/** Shows a letter, payslip or tax form over whatever page is open. */
@Service()
export class EDocumentViewer {
  private readonly app = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly documents = inject(EDocumentService);
  private readonly files = inject(CachedFiles);

  /** Until the user closes it or leaves, or another document is to be shown. Fulfilled when it has gone. */
  async show({ data }: EDocumentFile): Promise<void> {
    // What another app was given of the last one has served its turn.
    this.files
      .clear()
      .catch((error: unknown) => console.error('An e-document is still on the device', error));
    const content = `data:application/pdf;base64,${data.content}`;
    const items: Attachment[] = [{ key: 0, filename: eDocumentName(data), fileType: 'pdf', content }];
    const viewer = createComponent(AttachmentViewerComponent, {
      environmentInjector: this.environmentInjector,
      bindings: [inputBinding('items', () => items)],
    });
    this.app.attachView(viewer.hostView);
    const { dismissEvent } = await viewer.instance.presentModal({ initialItemIndex: 0 });
    // The screen has gone by the time its own event would arrive here.
    const dismissed = outputToObservable(dismissEvent).pipe(endWith(undefined));
    const { closeEdocumentPreview$, pageLeft } = this.documents;
    await firstValueFrom(merge(dismissed, closeEdocumentPreview$, pageLeft));
    viewer.destroy();
  }
}
