import { Component, DestroyRef, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { isImageDataUrl } from '../../kit/media/image-editor/is-image-data-url';
import { TquiImageEditorModalProxyComponent } from '../../kit/media/image-editor/tqui-image-editor-modal-proxy.component';
import { WorkOrderService } from '../work-order.service';
import { Decision } from './decision';
import { OpenedOrder } from './opened-order';
import { photoAdded } from './order-changes';

/** Takes a photo for the order and lets the user draw on it before it is added. */
@Component({
  selector: 'app-order-photo',
  imports: [TquiImageEditorModalProxyComponent, TranslatePipe],
  template: `
    <tqui-image-editor-modal-proxy
      [clearText]="'WORK_ORDER.CLEAR_ALL' | translate"
      [doneText]="'WORK_ORDER.UPLOAD' | translate"
      [cancelText]="'COMMON.CANCEL' | translate"
      [colors]="colors"
      (done)="upload.make(addEdited)"
      (cancel)="confirmDiscard()"
    />
  `,
})
export class OrderPhotoComponent {
  private readonly order = inject(OpenedOrder);
  private readonly workOrders = inject(WorkOrderService);
  private readonly destroyRef = inject(DestroyRef);
  private readonly editor = viewChild.required(TquiImageEditorModalProxyComponent);

  protected readonly colors = ['yellow', 'white', 'black', 'red', 'blue', 'green', 'purple'];
  protected readonly upload = new Decision();

  async addPhoto(): Promise<void> {
    const src = await this.workOrders.addPhoto();
    if (!src || this.destroyRef.destroyed) return;
    this.upload.ask();
    await this.editor().presentModal({ src });
  }

  /** The editor stays open, and with it the photo, until the device has stored it. */
  protected readonly addEdited = async (): Promise<boolean> => {
    const photo = this.editor().modal?.toDataURL('image/jpeg', 0.9) ?? '';
    if (!isImageDataUrl(photo)) {
      this.workOrders.showSnackbar('CIRCULAR_MEMO.ERROR_TIPS', 'failed');
      return false;
    }
    const isStored = await this.order.record(photoAdded(photo));
    if (isStored) this.editor().dismissModal();
    return isStored;
  };

  protected confirmDiscard(): void {
    this.workOrders.confirmLeave('WORK_ORDER.TIPS', () => this.editor().dismissModal());
  }
}
