import { KeyValuePipe } from '@angular/common';
import { Component } from '@angular/core';
import pictures from './pictures.json';

/** Every file of assets/icon; `scripts/pictures.js` lists them. */
@Component({
  selector: 'app-gallery-pictures',
  imports: [KeyValuePipe],
  template: `
    @for (folder of pictures | keyvalue; track folder.key) {
      <h3>{{ folder.key }}</h3>
      <div class="grid">
        @for (file of folder.value; track file) {
          <figure>
            <img [src]="folder.key + '/' + file" alt="" loading="lazy" (load)="chooseGround($event)" />
            <figcaption>{{ file }}</figcaption>
          </figure>
        }
      </div>
    }
  `,
  styleUrl: './look.scss',
})
export class PicturesComponent {
  protected readonly pictures: Record<string, string[]> = pictures;

  protected chooseGround({ target }: Event): void {
    const image = target as HTMLImageElement;
    image.classList.toggle('white', isWhite(image));
  }
}

/** A white drawing shows only on a dark ground. */
function isWhite(image: HTMLImageElement): boolean {
  const size = 24;
  const context = new OffscreenCanvas(size, size).getContext('2d');
  context?.drawImage(image, 0, 0, size, size);
  const bytes = context?.getImageData(0, 0, size, size).data ?? [];
  const blue = Array.from(bytes).filter((_, place) => place % 4 === 2 && bytes[place + 1] > 32);
  return blue.every((value) => value > 230);
}
