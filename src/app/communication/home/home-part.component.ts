import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { failedLoadContent } from '../../core/error-page/page-content';
import type { Figure } from '../../core/figure/figure';

/** Widths of the bars in per cent, line by line: a header, its counts and its rows. */
const LINES = [[60], [25, 25], [40], [100], [100]];

/**
 * What hangs on one answer: grey bars until it has come for the first time. When it can't be had, a line says so, with a
 * way to try again, above what had come before.
 */
@Component({
  selector: 'app-home-part',
  imports: [TranslatePipe],
  template: `
    @if (failure(); as failure) {
      <p class="failure" role="status">
        {{ failure.title | translate }}
        <button type="button" (click)="figure().retry()">{{ 'COMMON.RETRY' | translate }}</button>
      </p>
    }
    @if (figure().isLoading()) {
      <div class="skeleton" aria-hidden="true">
        @for (line of lines; track $index) {
          <div class="line">
            @for (width of line; track $index) {
              <span class="skeleton__bar" [style.width.%]="width"></span>
            }
          </div>
        }
      </div>
    } @else if (figure().value() !== undefined) {
      <ng-content />
    }
  `,
  styles: `
    // Its sections stand side by side with those around it.
    :host {
      display: contents;
    }

    .failure {
      display: flex;
      flex: 1 1 100%;
      gap: var(--space-3);
      align-items: center;
      justify-content: space-between;
      color: var(--color-ink-muted);

      button {
        min-width: var(--touch);
        min-height: var(--touch);
        border: 0;
        color: var(--color-primary-deep);
        font: inherit;
        font-weight: 600;
        background: none;
      }
    }

    .skeleton {
      flex: 1 1 280px;
    }

    // Within a frame.
    :host(.inset) {
      .failure,
      .skeleton {
        padding: var(--space-2) var(--space-4);
      }
    }

    .line {
      display: flex;
      gap: 25%;
      margin-bottom: var(--space-4);
    }

    .skeleton__bar {
      height: 20px;
    }
  `,
})
export class HomePartComponent {
  readonly figure = input.required<Figure<unknown>>();
  protected readonly failure = computed(() => {
    const failure = this.figure().failure();
    return failure && failedLoadContent(failure);
  });
  protected readonly lines = LINES;
}
