import { Component } from '@angular/core';
import { rootTokens } from './root-tokens';

@Component({
  selector: 'app-gallery-type',
  template: `
    @for (name of names; track name) {
      <p [style.font-size]="'var(' + name + ')'">
        <code>{{ name.slice('--text-'.length) }}</code> Typhoon signal No. 8 <b>八號風球現正生效 ABC</b>
      </p>
    }
  `,
  styleUrl: './look.scss',
})
export class TypeComponent {
  protected readonly names = rootTokens('--text-');
}
