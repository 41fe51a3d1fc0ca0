import { Component, input, output } from '@angular/core';
import type { AttachmentPreviewItem } from '../attachment-preview/attachment-preview';
import { TquiAttachmentListItemComponent } from './tqui-attachment-list-item.component';

/** A titled grid of attachments. Pages open the viewer at the item that was tapped. */
@Component({
  selector: 'tqui-attachment-list',
  imports: [TquiAttachmentListItemComponent],
  template: `
    @if (title()) {
      <div class="tqui-attachment-list__header">
        <span class="material-icons-outlined" aria-hidden="true">attach_file</span>
        <h3 class="tqui-attachment-list__title">{{ title() }}</h3>
        <span class="tqui-attachment-list__count">{{ items().length }}</span>
      </div>
    }
    <div class="tqui-attachment-list__items">
      @for (item of items(); track item.key) {
        <tqui-attachment-list-item
          [item]="item"
          (click)="itemClick.emit([item, $event])"
          (openItem)="openItem.emit({ event: $event[0], item })"
        />
      }
    </div>
  `,
  styleUrl: './tqui-attachment-list.component.scss',
  host: { class: 'tqui-attachment-list' },
})
export class TquiAttachmentListComponent {
  readonly items = input<readonly AttachmentPreviewItem[]>([]);
  readonly title = input('');

  /** The open button of a tile; a tap anywhere on the tile, this button included, gives `itemClick`. */
  readonly openItem = output<{ event: MouseEvent; item: AttachmentPreviewItem }>();
  readonly itemClick = output<[item: AttachmentPreviewItem, event: MouseEvent]>();
}
