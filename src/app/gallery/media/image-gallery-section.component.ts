import { Component, signal } from '@angular/core';
import type { GalleryItem } from '../../kit/media/image-gallery/gallery-item';
import { TquiImageGalleryModule } from '../../kit/media/image-gallery/tqui-image-gallery.module';
import { TquiImageViewerModule } from '../../kit/media/image-gallery/tqui-image-viewer.module';
import { samplePhoto } from './sample-photo';

interface Photo extends GalleryItem {
  name: string;
}

@Component({
  selector: 'app-gallery-image-gallery',
  imports: [TquiImageGalleryModule, TquiImageViewerModule],
  template: `
    <tqui-image-gallery
      [items]="photos()"
      [max]="6"
      (uploadClick)="add()"
      (itemClick)="last.set('open ' + $event.name)"
      (removeItem)="remove($event)"
    />
    <p>
      Last event: <output>{{ last() }}</output>
    </p>
    <tqui-image-gallery />
    <div class="viewers">
      <tqui-image-viewer />
      <tqui-image-viewer [item]="photos()[0]" />
      <tqui-image-viewer [item]="{ type: 'error' }" retryText="重試" />
    </div>
  `,
  styles: `
    p {
      margin: var(--space-3) 0;
    }
    .viewers {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--space-4);
      margin: var(--space-6) 0;
    }
    tqui-image-viewer {
      height: 140px;
    }
  `,
})
export class ImageGallerySectionComponent {
  protected readonly photos = signal<readonly Photo[]>([
    { name: 'leak', type: 'image', thumbnailUrl: samplePhoto(300, 200, 200) },
    { name: 'upload', type: 'loading' },
    { name: 'next', type: 'waiting' },
    { name: 'refused', type: 'error' },
    { name: 'unknown', type: 'image' },
  ]);
  protected readonly last = signal('none');

  protected add(): void {
    const name = `photo ${this.photos().length + 1}`;
    const thumbnailUrl = samplePhoto(300, 300, 60 * this.photos().length);
    this.photos.update((photos) => [...photos, { name, type: 'image', thumbnailUrl }]);
  }

  protected remove(photo: Photo): void {
    this.last.set(`remove ${photo.name}`);
    this.photos.update((photos) => photos.filter((other) => other !== photo));
  }
}
