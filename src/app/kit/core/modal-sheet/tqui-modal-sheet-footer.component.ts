import { Component, computed, inject, input } from '@angular/core';
import { TquiSafeAreaViewDirective } from '../safe-area/tqui-safe-area-view.directive';
import { SHEET_SAFE_AREA } from './sheet-safe-area';

/** The row of buttons at a sheet's end, clear of the phone's home indicator. */
@Component({
  selector: 'tqui-modal-sheet-footer',
  template: `<ng-content />`,
  styles: `
    :host {
      display: flex;
      flex: none;
      gap: var(--space-3);
      padding: var(--space-3) var(--space-4);
    }

    :host > ::ng-deep * {
      flex: 1;
    }

    :host(.tqui-modal-sheet-footer--add-safe-area) {
      padding-bottom: max(
        var(--space-3),
        min(var(--tqui-safe-area-offset-bottom), max(env(safe-area-inset-bottom, 0px), 20px))
      );
    }
  `,
  host: {
    class: 'tqui-modal-sheet-footer',
    '[class.tqui-modal-sheet-footer--add-safe-area]': 'hasSafeArea()',
  },
  hostDirectives: [TquiSafeAreaViewDirective],
})
export class TquiModalSheetFooterComponent {
  private readonly sheet = inject(SHEET_SAFE_AREA, { optional: true });

  /** Unless set, as the sheet around it says. */
  readonly addSafeAreaPadding = input<boolean>();

  protected readonly hasSafeArea = computed(
    () => this.addSafeAreaPadding() ?? this.sheet?.addSafeAreaPadding() ?? false,
  );
}
