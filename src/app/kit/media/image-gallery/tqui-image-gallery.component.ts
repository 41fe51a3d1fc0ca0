import {
  afterRenderEffect,
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GalleryItem } from './gallery-item';
import { ImageTileComponent } from './image-tile.component';
import { UploadTileComponent } from './upload-tile.component';

/** A strip of photos with room for `max`. The page adds, retries and removes them and binds a new list. */
@Component({
  selector: 'tqui-image-gallery',
  imports: [ImageTileComponent, TranslatePipe, UploadTileComponent],
  template: `
    @if (!isMax()) {
      <button tquiUploadTile="tqui-image-gallery" (click)="uploadClick.emit()">{{ uploadFileText() }}</button>
    }
    @for (item of items(); track item) {
      <tqui-image-tile
        owner="tqui-image-gallery"
        [item]="item"
        [name]="('KIT.PHOTO' | translate) + ' ' + ($index + 1)"
        [retryText]="retryText()"
        (itemClick)="itemClick.emit($event)"
        (removeItem)="removeItem.emit($event)"
      />
    }
    @for (place of placeholders(); track place) {
      <span class="tqui-image-gallery__placeholder"></span>
    }
  `,
  styleUrl: './tqui-image-gallery.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-image-gallery', '[class.tqui-image-gallery--empty]': 'itemsCount() === 0' },
})
export class TquiImageGalleryComponent<T extends GalleryItem = GalleryItem> {
  readonly items = input<readonly T[]>([]);
  readonly max = input(3);
  readonly uploadFileText = input('UPLOAD');
  readonly retryText = input('Retry');

  readonly uploadClick = output();
  readonly itemClick = output<T>();
  readonly removeItem = output<T>();

  protected readonly itemsCount = computed(() => this.items().length);
  protected readonly isMax = computed(() => this.max() <= this.itemsCount());
  /** With the upload tile there are always `max` places. */
  protected readonly placeholders = computed(() =>
    Array.from({ length: Math.max(0, this.max() - this.itemsCount() - 1) }, (_, i) => i),
  );

  constructor() {
    const strip = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    afterRenderEffect(() => {
      if (this.itemsCount() === 0) strip.scrollLeft = 0;
    });
  }
}
