import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Attachment } from '../../core/attachments/attachment';
import { AttachmentViewerComponent } from '../../core/attachments/attachment-viewer.component';
import type { AttachmentPreviewAction } from '../../kit/media/attachment-preview/attachment-preview';

/** The photos of a form or a report, full screen, to swipe through and to save. */
@Component({
  selector: 'app-image-preview',
  imports: [AttachmentViewerComponent],
  template: `
    <app-attachment-viewer
      [items]="imgList()"
      [actions]="actions()"
      (currentItem)="current.set($event?.key)"
      (actionClick)="$event.type === 'custom' && onActionClick.emit($event)"
    />
  `,
})
export class ImagePreviewComponent {
  private readonly translate = inject(TranslateService);
  private readonly viewer = viewChild.required(AttachmentViewerComponent);

  readonly imgList = input.required<readonly Attachment[]>();
  /** "delete" offers that, too; the page carries it out. */
  readonly actionType = input<'delete' | ''>('');

  /** Its `key` is that of the photo shown. */
  readonly onActionClick = output<AttachmentPreviewAction>();

  protected readonly current = signal<Attachment['key'] | undefined>(undefined);
  protected readonly actions = computed((): AttachmentPreviewAction[] => [
    ...(this.actionType() ? [this.deletion()] : []),
    { key: 'download', type: 'download' },
  ]);

  openModal(index: number): void {
    void this.viewer().presentModal({ initialItemIndex: index });
  }

  close(): void {
    this.viewer().dismissModal();
  }

  private deletion(): AttachmentPreviewAction {
    this.translate.currentLang();
    return {
      key: this.current(),
      type: 'custom',
      iconUrl: 'assets/icon/instruction/delete.svg',
      label: this.translate.instant('KIT.DELETE'),
    };
  }
}
