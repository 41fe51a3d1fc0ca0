import {
  Component,
  computed,
  inject,
  input,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { translate, TranslatePipe, TranslateService } from '@ngx-translate/core';
import { AttachmentViewerComponent } from '../../../core/attachments/attachment-viewer.component';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { Decision } from '../../../core/dialog/decision';
import { FileService } from '../../../core/files/file.service';
import { namedBlob } from '../../../core/files/named-blob';
import { PhotoCapture } from '../../../core/photos/photo-capture';
import { PhotoEditorComponent } from '../../../core/photos/photo-editor.component';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiTextareaFieldComponent } from '../../../kit/fields/textarea-field/tqui-textarea-field.component';
import type { GalleryItem } from '../../../kit/media/image-gallery/gallery-item';
import { TquiImageViewerComponent } from '../../../kit/media/image-gallery/tqui-image-viewer.component';
import { readAsDataUrl } from '../../../platform/file-input';
import { StockTakePhotos } from '../stock-take-photos';
import { exceededSize, isTooLarge } from './image-sizes';

const REMARK_LIMIT = 120;
/** What is said when the phone's settings refuse it. */
const REFUSED = { camera: 'STOCKTAKE.NOCAMERAACCESS', photo: 'STOCKTAKE.NOPHOTOACCESS' } as const;

/** The sheet in which a photo with a remark is added to a stock take on this device. */
@Component({
  selector: 'app-stock-add-image',
  imports: [
    AttachmentViewerComponent,
    PhotoEditorComponent,
    TquiButtonModule,
    TquiImageViewerComponent,
    TquiModalSheetModule,
    TquiTextareaFieldComponent,
    TranslatePipe,
  ],
  templateUrl: './stock-add-image.component.html',
  styleUrl: './stock-add-image.component.scss',
  encapsulation: ViewEncapsulation.None,
})
export class StockAddImageComponent {
  private readonly photos = inject(StockTakePhotos);
  private readonly capture = inject(PhotoCapture);
  private readonly files = inject(FileService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly decision = new Decision();
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private readonly editor = viewChild.required(PhotoEditorComponent);
  private readonly viewer = viewChild.required(AttachmentViewerComponent);

  readonly stockTakeID = input.required<string>();
  /** How many photos the stock take has now. */
  readonly addImageEvent = output<number>();

  protected readonly photo = signal<GalleryItem | undefined>(undefined);
  private readonly tooLarge = translate('STOCKTAKE.SIZE_TOO_LARGE');
  /** The text holds markup, and stands in a tile that shows none. */
  protected readonly tooLargeText = computed(() => String(this.tooLarge()).replace(/<[^>]+>/g, ''));
  protected readonly textareaValue = signal('');
  protected readonly isTooLong = computed(() => this.textareaValue().length > REMARK_LIMIT);
  private readonly title = translate('STOCKTAKE.UPLOAED_IMAGE');
  protected readonly items = computed(() => {
    const content = this.photo()?.thumbnailUrl;
    return content ? [{ key: 1, filename: 'photo.jpg', title: String(this.title()), content }] : [];
  });

  openAddModal(): void {
    this.decision.ask();
    this.sheet().present();
  }

  protected async addPhoto(): Promise<void> {
    const choice = await this.capture.ask({
      header: 'STOCKTAKE.ADD_PHOTO',
      choices: { camera: 'STOCKTAKE.TAKE_PHOTO', photos: 'STOCKTAKE.CHOOSE_LIBRARY' },
    });
    if (choice?.refused)
      return this.files.show({ accessType: choice.refused, text: REFUSED[choice.refused] });
    const photo = await choice?.photo;
    if (photo) await this.editor().open(photo);
  }

  protected readonly quality = [0.63];
  protected readonly keep = async ([photo]: readonly Blob[]): Promise<boolean> => {
    this.photo.set(
      isTooLarge(photo.size)
        ? { type: 'error' }
        : { type: 'image', thumbnailUrl: await readAsDataUrl(photo) },
    );
    return true;
  };

  protected onItemClick({ type }: GalleryItem): void {
    if (type === 'image') void this.viewer().presentModal({ initialItemIndex: 0 });
  }

  protected onRemoveClick(): void {
    this.dialogs.ask({
      content: { text: 'STOCKTAKE.DELETE_IMAGE' },
      primaryBtn: { onClick: () => this.photo.set(undefined) },
    });
  }

  protected closeAddModal(): void {
    if (!this.photo() && !this.textareaValue()) return this.sheet().dismiss();
    // A photo that is being stored closes the sheet itself.
    if (!this.decision.isPending) return;
    this.dialogs.ask({
      content: { text: 'STOCKTAKE.NO_SAVE_IMAGE' },
      primaryBtn: { text: 'COMMON.LEAVE', class: 'bg-orange', onClick: () => this.finish() },
    });
  }

  protected onSubmitClick(): void {
    const photo = this.photo()?.thumbnailUrl;
    if (photo && !this.isTooLong()) void this.decision.make(() => this.add(photo));
  }

  private async add(photo: string): Promise<boolean> {
    const id = this.stockTakeID();
    try {
      const before = await this.photos.bytesOf(id);
      const size = before && exceededSize(before + sizeOf(photo));
      if (size) {
        this.tellExceeded(size);
        return false;
      }
      const count = await this.photos.add(id, photo, this.textareaValue());
      this.finish();
      this.addImageEvent.emit(count);
      this.dialogs.showSnackbar('STOCKTAKE.IMAGE_ADDED', 'success', { duration: 1000 });
      return true;
    } catch (error) {
      console.error('A photo could not be stored', error);
      this.dialogs.showSnackbar('INVENTORY.ERROR_TIPS', 'failed');
      return false;
    }
  }

  private finish(): void {
    this.photo.set(undefined);
    this.textareaValue.set('');
    this.sheet().dismiss();
  }

  private tellExceeded(size: number): void {
    const exceeded = this.translate.instant('STOCKTAKE.IMAGES_SIZE_EXCEEDED', { size });
    const advice = this.translate.instant('STOCKTAKE.IMAGES_SIZE_EXCEEDED_DESCRIPITON');
    this.dialogs.show({
      header: { src: 'assets/icon/stock-take/alert-diamond.svg' },
      content: { text: `<p><b>${exceeded}</b></p>${advice}` },
      primaryBtn: { text: 'STOCKTAKE.OK', onClick: () => this.dialogs.close() },
      dialogWidth: '280px',
    });
  }
}

const sizeOf = (photo: string) => namedBlob(photo, '', 'image/jpeg').size;
