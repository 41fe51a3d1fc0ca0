import { Component, inject } from '@angular/core';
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
import { type Attachment, fileTypeOf } from './attachment';
import { AttachmentContents } from './attachment-contents';

/**
 * The kit's viewer, opened with `presentModal`, that also fetches what it shows. It shares what the page has fetched
 * when the page provides `AttachmentContents`.
 */
@Component({
  selector: 'app-attachment-viewer',
  template: '',
  providers: [
    {
      provide: AttachmentContents,
      useFactory: () =>
        inject(AttachmentContents, { optional: true, skipSelf: true }) ?? new AttachmentContents(),
    },
  ],
})
export class AttachmentViewerComponent<
  T extends Attachment = Attachment,
> extends TquiAttachmentPreviewModalProxyComponent<T> {
  private readonly contents = inject(AttachmentContents);
  private readonly dialogs = inject(CustomDialogService);

  constructor() {
    super();
    this.currentItem.subscribe((attachment) => {
      if (attachment && !this.modal?.getPreview(attachment.key)) void this.show(attachment);
    });
    this.retry.subscribe((attachment) => void this.show(attachment));
    this.previewError.subscribe(({ item }) => this.showFailure(item));
  }

  /** To be called again for an attachment that has changed, as when its upload has ended. */
  async show(attachment: Attachment): Promise<void> {
    const { modal } = this;
    if (!modal || !attachment.content) return;
    modal.setPreview(attachment.key, new AttachmentLoadingPreview());
    try {
      modal.setPreview(attachment.key, await this.previewOf(attachment));
    } catch (error) {
      console.error('An attachment can not be shown', error);
      // Nobody waits for it any longer once the viewer is closed.
      if (modal === this.modal) this.showFailure(attachment);
    }
  }

  private async previewOf(attachment: Attachment): Promise<AttachmentPreview> {
    switch (attachment.fileType ?? fileTypeOf(attachment.filename)) {
      case 'image':
        return new AttachmentImagePreview({ src: await this.contents.pictureOf(attachment) });
      case 'pdf':
        return new AttachmentPdfPreview({ src: { url: await this.contents.addressOf(attachment) } });
      default:
        await this.contents.bytesOf(attachment);
        return new AttachmentDefaultPreview();
    }
  }

  private showFailure({ key }: Attachment): void {
    this.modal?.setPreview(key, new AttachmentErrorPreview());
    this.dialogs.showSnackbar('CIRCULAR_MEMO.ERROR_TIPS', 'failed');
  }
}
