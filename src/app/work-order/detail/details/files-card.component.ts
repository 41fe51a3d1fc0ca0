import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import {
  AttachmentErrorPreview,
  AttachmentImagePreview,
  AttachmentLoadingPreview,
  type AttachmentPreviewAction,
  type AttachmentPreviewItem,
} from '../../../kit/media/attachment-preview/attachment-preview';
import { TquiAttachmentPreviewModalProxyComponent } from '../../../kit/media/attachment-preview/tqui-attachment-preview-modal-proxy.component';
import type { WorkOrderDetail } from '../../work-order-detail';
import { WorkOrderService } from '../../work-order.service';
import { AttachmentImages } from '../attachment-images';
import { attachmentsOf, type OrderAttachment } from '../attachments';
import { OpenedOrder } from '../opened-order';
import { DetailCardComponent } from './detail-card.component';

const unsynced: AttachmentPreviewAction = {
  type: 'custom',
  iconUrl: 'assets/icon/workorder/unsync.svg',
};

/** The order's photos: how many, and the viewer that shows them. */
@Component({
  selector: 'app-files-card',
  imports: [
    CustomButtonComponent,
    DetailCardComponent,
    TquiAttachmentPreviewModalProxyComponent,
    TranslatePipe,
  ],
  template: `
    <app-detail-card icon="perm_media" title="WORK_ORDER.FILES">
      @if (order.isEditable()) {
        <app-custom-button
          cardAction
          btnText="WORK_ORDER.UPLOAD"
          btnClass="text-icon-btn"
          matIcon="add_a_photo"
          (btnClick)="upload.emit()"
        />
      }
      @if (order.isEditable() && filesUnsyncChanges()) {
        <p class="unsynced">
          {{ filesUnsyncChanges() }} {{ 'WORK_ORDER.UNSYNED_IMAGES' | translate }}
          <span class="material-icons-outlined" aria-hidden="true">sync_problem</span>
        </p>
      }
      <app-custom-button
        matIcon="open_in_new"
        [btnClass]="attachments().length ? 'outlined-icon-btn' : 'outlined-icon-disable-btn'"
        [btnText]="'WORK_ORDER.VIEW_FILES' | translate: { fileNumber: attachments().length }"
        [disable]="!attachments().length"
        (btnClick)="viewer().presentModal({ initialItemIndex: 0 })"
      />
    </app-detail-card>
    <tqui-attachment-preview-modal-proxy
      [items]="attachments()"
      [actions]="actions()"
      [downloadFileText]="'CIRCULAR_MEMO.DOWNLOAD' | translate"
      (currentItem)="show($event)"
      (retry)="load($event)"
    />
  `,
  styles: `
    .unsynced {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      margin-bottom: var(--space-2);
      color: var(--color-red);
    }

    .material-icons-outlined {
      font-size: 18px;
    }
  `,
})
export class FilesCardComponent {
  private readonly images = inject(AttachmentImages);
  private readonly workOrders = inject(WorkOrderService);
  protected readonly order = inject(OpenedOrder);
  protected readonly viewer = viewChild.required(TquiAttachmentPreviewModalProxyComponent);

  readonly orderDetail = input.required<WorkOrderDetail>();
  readonly upload = output();

  protected readonly attachments = computed(() => attachmentsOf(this.orderDetail()));
  protected readonly filesUnsyncChanges = computed(
    () => this.attachments().filter(({ isUnsync }) => isUnsync).length,
  );
  protected readonly actions = signal<readonly AttachmentPreviewAction[]>([]);

  protected show(item: OrderAttachment | null): void {
    if (!item) return;
    this.actions.set(item.isUnsync ? [unsynced] : []);
    if (!this.viewer().modal?.getPreview(item.key)) void this.load(item);
  }

  protected async load(item: AttachmentPreviewItem): Promise<void> {
    const { modal } = this.viewer();
    modal?.setPreview(item.key, new AttachmentLoadingPreview());
    try {
      const src = await this.images.addressOf(item);
      modal?.setPreview(item.key, new AttachmentImagePreview({ src }));
    } catch (error) {
      console.error('No picture', error);
      modal?.setPreview(item.key, new AttachmentErrorPreview());
      // Nobody waits for it any longer once the viewer is closed.
      if (modal && modal === this.viewer().modal) {
        this.workOrders.showSnackbar('CIRCULAR_MEMO.ERROR_TIPS', 'failed');
      }
    }
  }
}
