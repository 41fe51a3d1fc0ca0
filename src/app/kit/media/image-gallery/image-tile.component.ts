import { Component, input, output, ViewEncapsulation } from '@angular/core';
import { MatProgressSpinner } from '@angular/material/progress-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import type { GalleryItem } from './gallery-item';

/** A photo's tile with its remove mark. The parts carry the class names of the component that shows it. */
@Component({
  selector: 'tqui-image-tile',
  imports: [MatProgressSpinner, TranslatePipe],
  templateUrl: './image-tile.component.html',
  styleUrl: './image-tile.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-image-tile', '[class]': 'owner() + "__item"' },
})
export class ImageTileComponent<T extends GalleryItem> {
  readonly owner = input.required<'tqui-image-gallery' | 'tqui-image-viewer'>();
  readonly item = input.required<T>();
  /** Read aloud: which photo it is. */
  readonly name = input.required<string>();
  readonly retryText = input('');

  readonly itemClick = output<T>();
  readonly removeItem = output<T>();

  protected remove(event: Event): void {
    event.stopPropagation();
    event.preventDefault();
    this.removeItem.emit(this.item());
  }
}
