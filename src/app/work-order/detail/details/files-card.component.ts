import { Component, computed, effect, inject, input, output, signal, viewChild } from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { defer, type Observable } from 'rxjs';
import { AttachmentContents } from '../../../core/attachments/attachment-contents';
import { AttachmentViewerComponent } from '../../../core/attachments/attachment-viewer.component';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import { StoredPhotos } from '../../../core/storage/stored-photos';
import { DetailCardComponent } from '../../../core/pieces/detail-card.component';
import type { AttachmentPreviewAction } from '../../../kit/media/attachment-preview/attachment-preview';
import type { WorkOrderDetail } from '../../order/work-order-detail';
import { WorkOrderService } from '../../work-order.service';
import { attachmentsOf, type OrderAttachment } from '../attachments';
import { OpenedOrder } from '../opened-order';

/** The order's photos: how many, and the viewer that shows them. */
@Component({
  selector: 'app-files-card',
  imports: [AttachmentViewerComponent, CustomButtonComponent, DetailCardComponent, TranslatePipe],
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
    <app-attachment-viewer
      [items]="attachments()"
      [actions]="actions()"
      [downloadFileText]="'CIRCULAR_MEMO.DOWNLOAD' | translate"
      (currentItem)="actions.set($event?.isUnsync ? [unsynced()] : [])"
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
  private readonly workOrders = inject(WorkOrderService);
  private readonly photos = inject(StoredPhotos);
  protected readonly order = inject(OpenedOrder);
  protected readonly viewer = viewChild.required(AttachmentViewerComponent);

  readonly orderDetail = input.required<WorkOrderDetail>();
  readonly upload = output();

  private readonly photoTitle = translate('WORK_ORDER.IMAGE');
  private readonly unsyncedLabel = translate('WORK_ORDER.UNSYNED_CHANGES');

  protected readonly attachments = computed(() =>
    attachmentsOf(this.orderDetail()).map((photo) => ({
      ...photo,
      title: String(this.photoTitle()),
      content: this.contentOf(photo),
    })),
  );
  protected readonly filesUnsyncChanges = computed(
    () => this.attachments().filter(({ isUnsync }) => isUnsync).length,
  );
  protected readonly unsynced = computed<AttachmentPreviewAction>(() => ({
    type: 'custom',
    iconUrl: 'assets/icon/workorder/unsync.svg',
    label: String(this.unsyncedLabel()),
  }));
  protected readonly actions = signal<readonly AttachmentPreviewAction[]>([]);

  constructor() {
    const contents = inject(AttachmentContents);
    // At once: a photo of this device stays here only until it has been sent.
    effect(() => {
      for (const photo of this.attachments()) if (photo.url) contents.bytesOf(photo).catch(() => undefined);
    });
  }

  private contentOf({ key, url }: OrderAttachment): Observable<Blob> {
    return url ? defer(() => this.photos.fileOf(url)) : this.workOrders.getAttachmentImage(key);
  }
}
