import { Component, input } from '@angular/core';
import { ErrorPageComponent } from '../error-page/error-page.component';
import type { Figure } from './figure';

/** Grey bars while a figure loads, a way to try again when it has failed, else the content. */
@Component({
  selector: 'app-figure',
  imports: [ErrorPageComponent],
  template: `
    @if (figure().isLoading()) {
      <div class="skeleton" aria-hidden="true">
        <span class="skeleton__bar" [style.height.px]="height()"></span>
      </div>
    } @else if (figure().failure(); as failure) {
      <app-error-page [info]="failure" (onBtnClick)="figure().retry()" />
    } @else {
      <ng-content />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    .skeleton__bar {
      display: block;
      width: 100%;
    }
  `,
})
export class FigureComponent {
  readonly figure = input.required<Figure<unknown>>();
  /** Of the bars. */
  readonly height = input(152);
}
