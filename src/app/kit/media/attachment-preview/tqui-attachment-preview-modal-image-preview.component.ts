import { Component, input } from '@angular/core';
import type { AttachmentImagePreview, AttachmentPreviewItem } from './attachment-preview';

@Component({
  selector: 'tqui-attachment-preview-modal-image-preview',
  template: `<img decoding="async" [alt]="item().title ?? item().filename" [src]="preview().src" />`,
  styles: `
    :host {
      display: contents;
    }

    img {
      width: 100%;
      max-height: 100%;
      object-fit: contain;
    }
  `,
  host: { class: 'tqui-attachment-preview-modal-image-preview' },
})
export class TquiAttachmentPreviewModalImagePreviewComponent {
  readonly item = input.required<AttachmentPreviewItem>();
  readonly preview = input.required<AttachmentImagePreview>();
}
