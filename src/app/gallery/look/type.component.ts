import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { rootTokens } from './root-tokens';

@Component({
  selector: 'app-gallery-type',
  imports: [TranslatePipe],
  template: `
    @for (name of names; track name) {
      <p [style.font-size]="'var(' + name + ')'">
        <small>{{ name.slice('--text-'.length) }}</small>
        <span>
          <b>{{ 'LOGIN.BRELLIN' | translate }} 24</b> {{ 'LOGIN.SUBTITLE' | translate }}
        </span>
      </p>
    }
  `,
  styleUrl: './look.scss',
})
export class TypeComponent {
  protected readonly names = rootTokens('--text-');
}
