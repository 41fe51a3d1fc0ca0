import { Component, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiThemeModule } from '../../kit/core/theme/tqui-theme.module';
import { TquiAttachmentListModule } from '../../kit/media/attachment-list/tqui-attachment-list.module';
import {
  AttachmentDefaultPreview,
  AttachmentErrorPreview,
  AttachmentImagePreview,
  AttachmentPdfPreview,
  type AttachmentPreview,
  type AttachmentPreviewItem,
} from '../../kit/media/attachment-preview/attachment-preview';
import { TquiAttachmentPreviewModalProxyComponent } from '../../kit/media/attachment-preview/tqui-attachment-preview-modal-proxy.component';
import { TquiAttachmentPreviewModule } from '../../kit/media/attachment-preview/tqui-attachment-preview.module';
import { samplePdf } from './sample-pdf';
import { samplePhoto } from './sample-photo';

const photos = [1, 2, 3, 4, 5].map((number): AttachmentPreviewItem => {
  const thumbnailUrl = samplePhoto(600, 400 + 100 * number, 60 * number);
  return { key: `photo-${number}`, filename: `photo-${number}.jpg`, fileType: 'image', thumbnailUrl };
});

const items: AttachmentPreviewItem[] = [
  { key: 'contract', filename: 'Maintenance contract 2027.pdf', size: 1_468_006, fileType: 'pdf' },
  ...photos,
  { key: 'broken', filename: 'broken.pdf', size: 12, fileType: 'pdf' },
  {
    key: 'letter',
    filename: 'A_letter_with_a_long_name_from_the_owners_of_Tower_2.doc',
    size: 48_200,
    fileType: 'doc',
  },
  { key: 'list', filename: '物料清單.xls', size: 820_000, fileType: 'xls' },
  { key: 'lost', filename: 'lost.jpg', fileType: 'image' },
];
photos[0].remarks = 'Water drips from the joint above the pump. 水從水泵上方的接口滴下。';
photos[1].remarks = 'Second reading of the meter.\n'.repeat(12);

@Component({
  selector: 'app-gallery-attachments',
  imports: [TquiAttachmentListModule, TquiAttachmentPreviewModule, TquiThemeModule, TranslatePipe],
  template: `
    <div tquiThemeConsumer>
      <tqui-attachment-list title="Attachments 附件" [items]="items" (itemClick)="open($event[0])" />
      <tqui-attachment-list title="One alone" [items]="items.slice(0, 1)" (itemClick)="open($event[0])" />
    </div>
    <tqui-attachment-preview-modal-proxy
      [items]="items"
      [downloadFileText]="'CIRCULAR_MEMO.DOWNLOAD' | translate"
      (currentItem)="show($event)"
      (retry)="repair($event)"
      (previewError)="setPreview($event.item, failed)"
    />
  `,
  styles: 'tqui-attachment-list { margin-bottom: var(--space-6); }',
})
export class AttachmentsSectionComponent {
  protected readonly items = items;
  protected readonly failed = new AttachmentErrorPreview();
  private readonly viewer = viewChild.required(TquiAttachmentPreviewModalProxyComponent);

  protected open(item: AttachmentPreviewItem): void {
    void this.viewer().presentModal({ initialItemIndex: items.indexOf(item) });
  }

  protected show(item: AttachmentPreviewItem | null): void {
    if (item && !this.viewer().modal?.getPreview(item.key)) this.setPreview(item, this.load(item));
  }

  protected repair(item: AttachmentPreviewItem): void {
    this.setPreview(item, new AttachmentImagePreview({ src: samplePhoto(800, 800) }));
  }

  protected setPreview(item: AttachmentPreviewItem, preview: AttachmentPreview): void {
    this.viewer().modal?.setPreview(item.key, preview);
  }

  private load({ key, thumbnailUrl }: AttachmentPreviewItem): AttachmentPreview {
    if (thumbnailUrl) return new AttachmentImagePreview({ src: thumbnailUrl });
    if (key === 'contract') return new AttachmentPdfPreview({ src: { url: samplePdf(50) } });
    if (key === 'broken') return new AttachmentPdfPreview({ src: { url: 'data:application/pdf,broken' } });
    return key === 'lost' ? this.failed : new AttachmentDefaultPreview();
  }
}
