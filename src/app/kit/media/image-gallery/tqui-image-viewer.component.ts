/*
 * Shows a photo tile while `item` is set and an upload button otherwise. It keeps no state: clicks
 * on either go out as events, and the page answers by changing `item`. The name passed to the
 * upload tile comes back as the class `tqui-image-viewer__upload`, which the styles here rely on.
 */
import { Component, input, output, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { GalleryItem } from './gallery-item';
import { ImageTileComponent } from './image-tile.component';
import { UploadTileComponent } from './upload-tile.component';

/** One photo as large as the component, or the tile that asks for it. */
@Component({
  selector: 'tqui-image-viewer',
  imports: [ImageTileComponent, TranslatePipe, UploadTileComponent],
  template: `
    @if (item(); as photo) {
      <tqui-image-tile
        owner="tqui-image-viewer"
        [item]="photo"
        [name]="'KIT.PHOTO' | translate"
        [retryText]="retryText()"
        (itemClick)="itemClick.emit($event)"
        (removeItem)="removeItem.emit($event)"
      />
    } @else {
      <button tquiUploadTile="tqui-image-viewer" (click)="uploadClick.emit()">{{ uploadFileText() }}</button>
    }
  `,
  styles: `
    .tqui-image-viewer {
      display: block;
      width: 100%;
      height: 100%;
      font-family: var(--tqui-font-family, var(--font-family));
    }
    .tqui-image-viewer__item,
    .tqui-image-viewer__upload {
      width: 100%;
      height: 100%;
    }
    .tqui-image-viewer__upload {
      color: var(--tqui-image-viewer-color, var(--tqui-theme-color-500, #6b973e));
      background: var(--tqui-image-viewer-background-color, var(--tqui-theme-color-50, #edf3e8));
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-image-viewer' },
})
export class TquiImageViewerComponent<T extends GalleryItem = GalleryItem> {
  /**
   * Null and undefined both bring up the upload button.
   */
  readonly item = input<T | null>();
  readonly uploadFileText = input('UPLOAD PHOTO');
  readonly retryText = input('Retry');

  /**
   * Only reports the click; choosing and storing a file is up to the page.
   */
  readonly uploadClick = output();
  readonly itemClick = output<T>();
  /**
   * The photo stays in view until the page sets `item` to something else.
   */
  readonly removeItem = output<T>();
}
