import { Component, input, inputBinding, output, outputBinding } from '@angular/core';
import { FullScreenProxy } from '../full-screen/full-screen-proxy';
import type { AttachmentPreview, AttachmentPreviewAction, AttachmentPreviewItem } from './attachment-preview';
import { TquiAttachmentPreviewModalComponent } from './tqui-attachment-preview-modal.component';

/**
 * Opens the attachment viewer over the page. On `currentItem` the page fetches the item, unless `getPreview` of `modal`
 * has it already, and hands it to `setPreview`.
 */
@Component({
  selector: 'tqui-attachment-preview-modal-proxy',
  template: '',
})
export class TquiAttachmentPreviewModalProxyComponent<
  T extends AttachmentPreviewItem = AttachmentPreviewItem,
> extends FullScreenProxy<TquiAttachmentPreviewModalComponent> {
  readonly items = input<readonly T[]>([]);
  readonly actions = input<readonly AttachmentPreviewAction[]>([{ type: 'download' }]);
  readonly downloadFileText = input('Download File');
  readonly showMoreText = input('show more');

  readonly currentItem = output<T | null>();
  readonly downloadItem = output<T>();
  readonly actionClick = output<AttachmentPreviewAction>();
  readonly retry = output<T>();
  /** The document of this item can't be shown. */
  readonly previewError = output<{ item: T; preview: AttachmentPreview }>();

  async presentModal({
    initialItemIndex,
  }: {
    initialItemIndex: number;
  }): Promise<TquiAttachmentPreviewModalComponent> {
    return this.open(TquiAttachmentPreviewModalComponent, [
      inputBinding('initialItemIndex', () => initialItemIndex),
      inputBinding('items', this.items),
      inputBinding('actions', this.actions),
      inputBinding('downloadFileText', this.downloadFileText),
      inputBinding('showMoreText', this.showMoreText),
      outputBinding<T | null>('currentItem', (item) => this.currentItem.emit(item)),
      outputBinding<T>('downloadItem', (item) => this.downloadItem.emit(item)),
      outputBinding<AttachmentPreviewAction>('actionClick', (action) => this.actionClick.emit(action)),
      outputBinding<T>('retry', (item) => this.retry.emit(item)),
      outputBinding<{ item: T; preview: AttachmentPreview }>('previewError', (failure) =>
        this.previewError.emit(failure),
      ),
      outputBinding('dismiss', this.dismissModal),
    ]);
  }
}
