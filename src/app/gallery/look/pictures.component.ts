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
            <img [src]="folder.key + '/' + file" alt="" loading="lazy" />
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
}
