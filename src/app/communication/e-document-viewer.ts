import {
  ApplicationRef,
  createComponent,
  EnvironmentInjector,
  inject,
  inputBinding,
  Service,
} from '@angular/core';
import { outputToObservable } from '@angular/core/rxjs-interop';
import { endWith, firstValueFrom, merge, type Observable } from 'rxjs';
import type { Attachment } from '../core/attachments/attachment';
import { AttachmentViewerComponent } from '../core/attachments/attachment-viewer.component';
import { InitDataService } from '../core/init-data.service';
import { CachedFiles } from '../platform/cached-files';
import { type EDocumentFile, eDocumentName } from './e-document';

/** Shows a letter, payslip or tax form over whatever page is open. */
@Service()
export class EDocumentViewer {
  private readonly app = inject(ApplicationRef);
  private readonly environmentInjector = inject(EnvironmentInjector);
  private readonly initData = inject(InitDataService);
  private readonly files = inject(CachedFiles);

  /**
   * Until the user closes it, `closed` says so, or the user has left: the next one must not read it. Fulfilled when it
   * has gone.
   */
  async show({ data }: EDocumentFile, closed: Observable<unknown>): Promise<void> {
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
    await firstValueFrom(merge(dismissed, closed, this.initData.userLeft));
    viewer.destroy();
  }
}
