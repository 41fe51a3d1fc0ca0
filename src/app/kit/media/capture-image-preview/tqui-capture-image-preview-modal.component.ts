import { Component, computed, effect, input, linkedSignal, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';
import { TquiImageEditorModalProxyComponent } from '../image-editor/tqui-image-editor-modal-proxy.component';
import { PagerComponent } from '../pager/pager.component';
import { TquiCaptureImagePreviewModalFooterComponent } from './tqui-capture-image-preview-modal-footer.component';

/**
 * The full-screen review of photos just taken. It works on a copy of the list; the page adopts that on `submitItems`,
 * and closes the screen.
 */
@Component({
  selector: 'tqui-capture-image-preview-modal',
  imports: [
    PagerComponent,
    TquiCaptureImagePreviewModalFooterComponent,
    TquiImageEditorModalProxyComponent,
    TquiSvgIconModule,
    TranslatePipe,
  ],
  templateUrl: './tqui-capture-image-preview-modal.component.html',
  styleUrl: './tqui-capture-image-preview-modal.component.scss',
  host: { class: 'tqui-capture-image-preview-modal' },
})
export class TquiCaptureImagePreviewModalComponent {
  /** Data URLs or addresses. A new list replaces the one under review. */
  readonly items = input<readonly string[]>([]);
  readonly initialItemIndex = input(0);
  readonly title = input('Defect Images');
  readonly maxNoOfItems = input(3);

  readonly currentItem = output<string | undefined>();
  /** Whether the user changed anything. */
  readonly cancel = output<boolean>();
  readonly submitItems = output<readonly string[]>();
  readonly selectImage = output();

  protected readonly photos = linkedSignal(() => this.items());
  private readonly requestedIndex = linkedSignal(() => this.initialItemIndex());
  protected readonly currentImageIndex = computed(() =>
    this.requestedIndex() < this.photos().length ? this.requestedIndex() : 0,
  );
  private readonly currentPhoto = computed(() => this.photos().at(this.currentImageIndex()));
  protected readonly canAddItem = computed(() => this.photos().length < this.maxNoOfItems());
  protected readonly hasUpdated = signal(false);
  /** An edited photo is being taken over. */
  protected readonly isBusy = signal(false);

  protected readonly editor = viewChild.required(TquiImageEditorModalProxyComponent);

  constructor() {
    effect(() => this.currentItem.emit(this.currentPhoto()));
  }

  /** Appends a photo and shows it. */
  addImage(src: string): void {
    this.change([...this.photos(), src]);
    this.goTo(this.photos().length - 1);
  }

  protected goTo(index: number): void {
    this.requestedIndex.set(index);
  }

  protected remove(): void {
    const removed = this.currentImageIndex();
    this.goTo(Math.max(removed - 1, 0));
    this.change(this.photos().filter((_, index) => index !== removed));
  }

  protected edit(): void {
    const src = this.currentPhoto();
    if (src) void this.editor().presentModal({ src });
  }

  protected async finishEdit(): Promise<void> {
    const screen = this.editor().modal;
    this.isBusy.set(true);
    const edited = await screen?.toDataURL('image/jpeg').finally(() => this.isBusy.set(false));
    // Cancel has closed it meanwhile.
    if (this.editor().modal !== screen) return;
    if (edited) this.change(this.photos().with(this.currentImageIndex(), edited));
    this.editor().dismissModal();
  }

  private change(photos: readonly string[]): void {
    this.photos.set(photos);
    this.hasUpdated.set(true);
  }
}
