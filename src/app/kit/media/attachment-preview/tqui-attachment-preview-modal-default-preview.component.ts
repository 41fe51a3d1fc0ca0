import { Component, computed, input, output } from '@angular/core';
import { TquiButtonModule } from '../../core/button/tqui-button.module';
import { formatFileSize } from '../../format-file-size';
import { AttachmentIconComponent } from './attachment-icon.component';
import type { AttachmentPreviewItem } from './attachment-preview';

/** For a file that has no picture of its own: what it is, and a way to open it elsewhere. */
@Component({
  selector: 'tqui-attachment-preview-modal-default-preview',
  imports: [AttachmentIconComponent, TquiButtonModule],
  template: `
    <tqui-attachment-icon iconColor="#ffffff" [fileType]="item().fileType" />
    <p class="tqui-attachment-preview-modal-default-preview__filename">{{ item().filename }}</p>
    <p class="tqui-attachment-preview-modal-default-preview__size">{{ size() }}</p>
    <tqui-flat-button color="primary" (buttonClick)="download.emit(item())">
      {{ downloadFileText() }}
    </tqui-flat-button>
  `,
  styleUrl: './tqui-attachment-preview-modal-default-preview.component.scss',
  host: { class: 'tqui-attachment-preview-modal-default-preview' },
})
export class TquiAttachmentPreviewModalDefaultPreviewComponent {
  readonly item = input.required<AttachmentPreviewItem>();
  readonly downloadFileText = input('');

  readonly download = output<AttachmentPreviewItem>();

  protected readonly size = computed(() => formatFileSize(this.item().size));
}
