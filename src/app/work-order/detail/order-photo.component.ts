import { Component, inject, viewChild } from '@angular/core';
import { PhotoEditorComponent } from '../../core/photos/photo-editor.component';
import { readAsDataUrl } from '../../platform/file-input';
import { WorkOrderService } from '../work-order.service';
import { OpenedOrder } from './opened-order';
import { photoAdded } from './order-changes';

/** Takes a photo for the order and lets the user draw on it before it is added. */
@Component({
  selector: 'app-order-photo',
  imports: [PhotoEditorComponent],
  template: `<app-photo-editor [keep]="add" />`,
})
export class OrderPhotoComponent {
  private readonly order = inject(OpenedOrder);
  private readonly workOrders = inject(WorkOrderService);
  private readonly editor = viewChild.required(PhotoEditorComponent);

  protected readonly add = async ([photo]: readonly Blob[]) =>
    this.order.record(photoAdded(await readAsDataUrl(photo)));

  async addPhoto(): Promise<void> {
    const photo = await this.workOrders.addPhoto();
    if (photo) await this.editor().open(photo);
  }
}
