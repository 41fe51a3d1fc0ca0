import { Component, input, inputBinding, output, outputBinding } from '@angular/core';
import { FullScreenProxy } from '../full-screen/full-screen-proxy';
import { TquiCaptureImagePreviewModalComponent } from './tqui-capture-image-preview-modal.component';

/**
 * Opens the review of new photos over the page. The page takes the photo that `selectImage` asks for, hands it to
 * `addImage`, and closes the review on `submitItems`, or on `cancel` once it has decided to leave.
 */
@Component({
  selector: 'tqui-capture-image-preview-modal-proxy',
  template: '',
})
export class TquiCaptureImagePreviewModalProxyComponent extends FullScreenProxy<TquiCaptureImagePreviewModalComponent> {
  readonly items = input<readonly string[]>([]);
  readonly maxNoOfItems = input(3);
  readonly title = input('Defect Images');

  readonly currentItem = output<string | undefined>();
  readonly submitItems = output<readonly string[]>();
  readonly cancel = output<boolean>();
  readonly selectImage = output();

  async presentModal({
    initialItemIndex,
  }: {
    initialItemIndex: number;
  }): Promise<TquiCaptureImagePreviewModalComponent> {
    return this.open(TquiCaptureImagePreviewModalComponent, [
      inputBinding('initialItemIndex', () => initialItemIndex),
      inputBinding('items', this.items),
      inputBinding('maxNoOfItems', this.maxNoOfItems),
      inputBinding('title', this.title),
      outputBinding<string | undefined>('currentItem', (item) => this.currentItem.emit(item)),
      outputBinding<readonly string[]>('submitItems', (items) => this.submitItems.emit(items)),
      outputBinding<boolean>('cancel', (changed) => this.cancel.emit(changed)),
      outputBinding('selectImage', () => this.selectImage.emit()),
    ]);
  }

  addImage(src: string): void {
    this.modal?.addImage(src);
  }
}
