import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A search box that takes all of a top bar, with the way out of the search beside it. */
@Component({
  selector: 'app-bar-search',
  imports: [TranslatePipe],
  template: `
    <div class="field"><ng-content /></div>
    <button type="button" class="cancel" data-way-out (click)="cancel.emit()">
      {{ 'COMMON.CANCEL' | translate }}
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      min-height: 56px;
      padding-left: var(--space-4);
    }

    .field {
      flex: 1;
      min-width: 0;
    }

    .cancel {
      flex: none;
      min-height: var(--touch);
      padding: 0 var(--space-4);
      color: var(--color-stone-text);
      font: inherit;
      font-weight: 600;
      background: none;
      border: 0;
    }
  `,
})
export class BarSearchComponent {
  readonly cancel = output();
}
