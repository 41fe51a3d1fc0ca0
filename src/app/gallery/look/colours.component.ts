import { Component } from '@angular/core';
import { rootTokens } from './root-tokens';

@Component({
  selector: 'app-gallery-colours',
  template: `
    <div class="grid">
      @for (name of names; track name) {
        <figure>
          <div class="swatch" [style.background]="'var(' + name + ')'"></div>
          <figcaption>{{ name.slice('--color-'.length) }}</figcaption>
        </figure>
      }
    </div>
  `,
  styleUrl: './look.scss',
})
export class ColoursComponent {
  protected readonly names = rootTokens('--color-');
}
