import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** The filters above a list, in a row that scrolls sideways, and a way to undo them all. */
@Component({
  selector: 'app-chip-row',
  imports: [TranslatePipe],
  template: `
    <ng-content />
    @if (resetText(); as text) {
      <button type="button" [disabled]="disabled()" (click)="reset.emit()">{{ text | translate }}</button>
    }
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: var(--space-2);
      align-items: center;
      min-height: 52px;
      padding: 0 var(--space-4);
      overflow-x: auto;
      scrollbar-width: none;
    }

    button {
      flex: none;
      min-height: var(--touch);
      padding: 0 var(--space-2);
      color: var(--color-stone-text);
      font: inherit;
      font-weight: 600;
      white-space: nowrap;
      background: none;
      border: 0;
    }
  `,
})
export class ChipRowComponent {
  /** I18n key; empty while there is nothing to undo. */
  readonly resetText = input('');
  readonly disabled = input(false);

  readonly reset = output();
}
