import { Component, inject, input } from '@angular/core';
import { map, type Observable, take } from 'rxjs';
import {
  AttachmentDefaultPreview,
  AttachmentErrorPreview,
  AttachmentImagePreview,
  AttachmentLoadingPreview,
  AttachmentPdfPreview,
  type AttachmentPreview,
} from '../../kit/media/attachment-preview/attachment-preview';
import { TquiAttachmentPreviewModalProxyComponent } from '../../kit/media/attachment-preview/tqui-attachment-preview-modal-proxy.component';
import { CustomDialogService } from '../dialog/custom-dialog.service';
import { isGone } from '../requests/api-error';
import { FileService } from '../files/file.service';
import { type Attachment, kindOf } from './attachment';
import { AttachmentContents, contentsOfPage } from './attachment-contents';
import { AttachmentSaver } from './attachment-saver';
import { whileShown } from './in-sight';
import { Thumbnails } from './thumbnails';

interface SavingTexts {
  readonly started?: string;
  readonly saved: string;
  readonly failed: string;
}

/**
 * The kit's viewer, opened with `presentModal`, that also fetches what it shows and saves it. It shares what the page
 * has fetched when the page provides `AttachmentContents`.
 */
@Component({
  selector: 'app-attachment-viewer',
  template: '',
  providers: [contentsOfPage],
})
export class AttachmentViewerComponent<
  T extends Attachment = Attachment,
> extends TquiAttachmentPreviewModalProxyComponent<T> {
  private readonly contents = inject(AttachmentContents);
  private readonly thumbnails = inject(Thumbnails);
  private readonly saver = inject(AttachmentSaver);
  private readonly dialogs = inject(CustomDialogService);
  private readonly files = inject(FileService);
  private isSaving = false;

  /** I18n keys of what the user is told of a download. */
  readonly savingTexts = input<SavingTexts>({
    saved: 'CIRCULAR_MEMO.SUCCESS_TIPS',
    failed: 'CIRCULAR_MEMO.ERROR_TIPS',
  });

  constructor() {
    super();
    this.currentItem.subscribe((attachment) => {
      if (attachment && !this.modal?.getPreview(attachment.key)) this.show(attachment);
    });
    this.retry.subscribe((attachment) => this.show(attachment));
    this.previewError.subscribe(({ item }) => {
      this.contents.forget(item);
      this.showFailure(item);
    });
    this.downloadItem.subscribe((attachment) => void this.save(attachment));
  }

  /** To be called again for an attachment that has changed, as when its upload has ended. */
  show(attachment: Attachment): void {
    const { modal } = this;
    if (!modal || !attachment.content) return;
    const setPreview = (preview: AttachmentPreview) => modal.setPreview(attachment.key, preview);
    setPreview(new AttachmentLoadingPreview());
    whileShown(modal.element, this.thumbnails.giveWayTo(this.previewOf(attachment)))
      .pipe(take(1))
      .subscribe({
        next: setPreview,
        error: (error: unknown) => {
          console.error('An attachment can not be shown', error);
          if (isGone(error)) setPreview(new AttachmentErrorPreview('COMMON.CONTENT_NOT_AVAILABLE_DESC'));
          else this.showFailure(attachment);
        },
      });
  }

  private async save(attachment: Attachment): Promise<void> {
    if (this.isSaving) return;
    this.isSaving = true;
    const { started, saved, failed } = this.savingTexts();
    if (started) this.dialogs.showSnackbar(started, 'loading');
    const result = await this.saver.save(attachment, this.contents.bytesOf(attachment));
    this.isSaving = false;
    if (result === 'saved') this.dialogs.showSnackbar(saved);
    else if (result === 'failed') this.dialogs.showSnackbar(failed, 'failed');
    else this.files.show({ accessType: 'photo' });
  }

  private previewOf(attachment: Attachment): Observable<AttachmentPreview> {
    switch (kindOf(attachment)) {
      case 'image':
        return this.contents.pictureOf(attachment).pipe(map((src) => new AttachmentImagePreview({ src })));
      case 'pdf':
        return this.contents
          .addressOf(attachment)
          .pipe(map((url) => new AttachmentPdfPreview({ src: { url } })));
      default:
        return this.contents.fetch(attachment).pipe(map(() => new AttachmentDefaultPreview()));
    }
  }

  private showFailure({ key }: Attachment): void {
    this.modal?.setPreview(key, new AttachmentErrorPreview());
    this.dialogs.showSnackbar('CIRCULAR_MEMO.ERROR_TIPS', 'failed');
  }
}
