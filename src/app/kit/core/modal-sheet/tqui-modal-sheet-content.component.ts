import { Component } from '@angular/core';

/** The part of a sheet that scrolls. */
@Component({
  selector: 'tqui-modal-sheet-content',
  template: `<ng-content />`,
  styles: `
    :host {
      display: block;
      flex: 1 1 auto;
      min-height: 0;
      overflow: hidden auto;
      overscroll-behavior: contain;
    }
  `,
  host: { class: 'tqui-modal-sheet-content' },
})
export class TquiModalSheetContentComponent {}
