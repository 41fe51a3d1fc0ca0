import { Component, computed, inject, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AppPropertyI18NPipe } from '../../core/language/app-property-i18n.pipe';
import { type Attachment, fileTypeOf } from '../../core/attachments/attachment';
import { AttachmentViewerComponent } from '../../core/attachments/attachment-viewer.component';
import { FormatDatePipe } from '../../core/date/format-date.pipe';
import { TquiAppCardModule } from '../../kit/core/card/tqui-app-card.module';
import { TquiTagModule } from '../../kit/fields/tag/tqui-tag.module';
import { TquiAttachmentListModule } from '../../kit/media/attachment-list/tqui-attachment-list.module';
import { type CommunicationDocument, mayAcknowledge } from './communication-document';
import { DocumentHeaderComponent } from './document-header.component';
import { documentTexts } from './document-texts';
import { DocumentService } from './document.service';

/** A document in full, with its attachments. */
@Component({
  selector: 'app-document-detail',
  imports: [
    AppPropertyI18NPipe,
    AttachmentViewerComponent,
    DocumentHeaderComponent,
    FormatDatePipe,
    TquiAttachmentListModule,
    TquiAppCardModule,
    TquiTagModule,
    TranslatePipe,
  ],
  templateUrl: './document-detail.component.html',
  styleUrl: './document-detail.component.scss',
})
export class DocumentDetailComponent {
  private readonly documents = inject(DocumentService);
  private readonly viewer = viewChild.required(AttachmentViewerComponent);

  readonly detailData = input.required<CommunicationDocument>();

  protected readonly texts = documentTexts(this.detailData);
  protected readonly asksForAck = computed(() => {
    const document = this.detailData();
    return mayAcknowledge(document) && !document.ack && this.texts.ackDeadlineShow() !== null;
  });
  protected readonly attachmentList = computed((): Attachment[] =>
    (this.detailData().documentAttachments ?? [])
      .toSorted((one, other) => one.displaySeq - other.displaySeq)
      .map(({ attachment: { id, displayName, size, s3Id } }) => ({
        key: id,
        filename: displayName,
        size: Number(size),
        fileType: fileTypeOf(displayName),
        content: this.documents.getDocumentFile(s3Id),
      })),
  );

  protected openAttachment(key: Attachment['key']): void {
    const initialItemIndex = this.attachmentList().findIndex((attachment) => attachment.key === key);
    void this.viewer().presentModal({ initialItemIndex });
  }
}
