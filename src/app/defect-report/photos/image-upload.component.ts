import { Component, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateService } from '../../core/date/date.service';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { FileService } from '../../core/files/file.service';
import { PhotoCapture } from '../../core/photos/photo-capture';
import { PhotoEditorComponent } from '../../core/photos/photo-editor.component';
import { addWatermark } from '../../core/photos/watermark';
import { TquiImageGalleryModule } from '../../kit/media/image-gallery/tqui-image-gallery.module';
import { ImagePreviewComponent } from './image-preview.component';
import { PhotoDraft, type PhotoTile } from './photo-draft';

/**
 * The strip in which a form collects its photos: taken or chosen, stamped with the time, drawn on, uploaded, looked at
 * and removed. They stand in the `PhotoDraft` that the form's page provides.
 */
@Component({
  selector: 'app-image-upload',
  imports: [ImagePreviewComponent, PhotoEditorComponent, TquiImageGalleryModule, TranslatePipe],
  template: `
    <tqui-image-gallery
      [items]="draft.tiles()"
      [max]="imageMax()"
      [uploadFileText]="'COMMON.UPLOAD' | translate"
      [retryText]="'COMMON.RETRY' | translate"
      (uploadClick)="addFile()"
      (itemClick)="open($event)"
      (removeItem)="draft.remove($event.key)"
    />
    <app-photo-editor
      question="INSTRUCTION.TIPS"
      [qualities]="qualities"
      [keep]="keep"
      (closed)="onOpenModal.emit(false)"
    />
    <app-image-preview actionType="delete" [imgList]="draft.photos()" (onActionClick)="remove($event.key)" />
  `,
  // In a row narrower than its photos, the strip scrolls.
  styles: `
    :host {
      display: block;
      min-width: 0;
    }
  `,
})
export class ImageUploadComponent {
  private readonly capture = inject(PhotoCapture);
  private readonly files = inject(FileService);
  private readonly dates = inject(DateService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly editor = viewChild.required(PhotoEditorComponent);
  private readonly preview = viewChild.required(ImagePreviewComponent);
  private isAdding = false;

  protected readonly draft = inject(PhotoDraft);

  readonly imageMax = input(3);

  /** A photo is being added, until it is in the strip or there is none. A sheet around the strip may step aside for it. */
  readonly onOpenModal = output<boolean>();

  /** Of the photo and its thumbnail. */
  protected readonly qualities = [0.9, 0.2];
  protected readonly keep = ([photo, thumbnail]: readonly Blob[]): boolean => {
    this.draft.add(photo, thumbnail);
    return true;
  };

  protected async addFile(): Promise<void> {
    if (this.isAdding) return;
    this.isAdding = true;
    this.onOpenModal.emit(true);
    const isEditing = await this.edit().catch((error: unknown) => {
      console.error('No photo to draw on', error);
      this.dialogs.showSnackbar('COMMON.UNREADABLE_PHOTO', 'failed');
    });
    this.isAdding = false;
    if (!isEditing) this.onOpenModal.emit(false);
  }

  protected open({ key, type }: PhotoTile): void {
    if (type === 'error') return this.draft.retry(key);
    const index = this.draft.photos().findIndex((photo) => photo.key === key);
    if (index >= 0) this.preview().openModal(index);
  }

  protected remove(key: unknown): void {
    this.draft.remove(String(key), () => {
      this.preview().close();
      this.dialogs.showSnackbar('DEFECT_REPORT.IMAGE_DELETED');
    });
  }

  /** Whether there is a photo, which then stands in the editor. */
  private async edit(): Promise<boolean> {
    const choice = await this.capture.ask();
    if (choice?.refused) this.files.show({ accessType: choice.refused });
    const photo = await choice?.photo;
    if (!photo) return false;
    const time = this.dates.formatDate(new Date(), 'DD/MM/YYYY  HH:mm');
    await this.draft.waitFor(addWatermark(photo, time).then((stamped) => this.editor().open(stamped)));
    return true;
  }
}
