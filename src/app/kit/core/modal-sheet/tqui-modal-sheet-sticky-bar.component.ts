import { Component } from '@angular/core';
import { TquiSafeAreaViewDirective } from '../safe-area/tqui-safe-area-view.directive';

/** Stays at the top of what scrolls around it: a search bar, a row of toggles. */
@Component({
  selector: 'tqui-modal-sheet-sticky-bar',
  template: `<ng-content />`,
  styles: `
    :host {
      position: sticky;
      z-index: 1;
      top: 0;
      display: block;
      flex: none;
      background: var(--color-paper);
    }
  `,
  host: { class: 'tqui-modal-sheet-sticky-bar' },
  hostDirectives: [TquiSafeAreaViewDirective],
})
export class TquiModalSheetStickyBarComponent {}
