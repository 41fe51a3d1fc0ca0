import { Component, inject, input, resource } from '@angular/core';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { DefectReportService } from '../defect-report.service';

/** The small picture of a photo in the file store. Its place stays empty while it is fetched, and without one. */
@Component({
  selector: 'app-stored-photo',
  template: `
    @if (address.hasValue()) {
      <img [src]="address.value()" alt="" />
    }
  `,
  styles: `
    :host {
      display: block;
      overflow: hidden;
      background: var(--color-grey-4);
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: cover;
    }
  `,
  providers: [
    {
      provide: AttachmentContents,
      useFactory: () =>
        inject(AttachmentContents, { optional: true, skipSelf: true }) ?? new AttachmentContents(),
    },
  ],
})
export class StoredPhotoComponent {
  private readonly contents = inject(AttachmentContents);
  private readonly defects = inject(DefectReportService);

  /** `s3ThumbnailId` of an attachment or a card. */
  readonly fileKey = input.required<string>();

  protected readonly address = resource({
    params: this.fileKey,
    loader: ({ params: key }) =>
      this.contents.addressOf({ key, content: this.defects.getFileByKey(key, { background: true }) }),
  });
}
