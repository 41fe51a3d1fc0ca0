import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { formatFileSize } from '../../format-file-size';
import { AttachmentIconComponent } from '../attachment-preview/attachment-icon.component';
import type { AttachmentPreviewItem } from '../attachment-preview/attachment-preview';

/** One attachment's tile: its thumbnail, or else its icon, name and size. */
@Component({
  selector: 'tqui-attachment-list-item',
  imports: [AttachmentIconComponent, TranslatePipe],
  templateUrl: './tqui-attachment-list-item.component.html',
  styleUrl: './tqui-attachment-list-item.component.scss',
  host: { class: 'tqui-attachment-list-item' },
})
export class TquiAttachmentListItemComponent {
  readonly item = input.required<AttachmentPreviewItem>();

  readonly openItem = output<[event: MouseEvent, item: AttachmentPreviewItem]>();

  protected readonly size = computed(() => formatFileSize(this.item().size));
}
