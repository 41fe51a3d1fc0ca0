import { NgTemplateOutlet } from '@angular/common';
import { Component, input } from '@angular/core';
import type { AttachmentCustomPreview, AttachmentPreviewItem } from './attachment-preview';

@Component({
  selector: 'tqui-attachment-preview-modal-custom-preview',
  imports: [NgTemplateOutlet],
  template: `
    <ng-container *ngTemplateOutlet="preview().templateRef ?? null; context: { $implicit: item() }" />
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 100%;
    }
  `,
  host: { class: 'tqui-attachment-preview-modal-custom-preview' },
})
export class TquiAttachmentPreviewModalCustomPreviewComponent {
  readonly item = input.required<AttachmentPreviewItem>();
  readonly preview = input.required<AttachmentCustomPreview>();
}
