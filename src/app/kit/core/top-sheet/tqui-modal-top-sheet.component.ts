/*
 * Supplies what this sheet adds to its base class TquiSheet: a template, styles and two class
 * names. The styles are unencapsulated, so their rules can also match elements outside this
 * component's own template.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, ViewEncapsulation } from '@angular/core';
import { TquiSheet } from '../modal-sheet/tqui-sheet.directive';
import { TquiSafeAreaViewDirective } from '../safe-area/tqui-safe-area-view.directive';

/** The modal sheet's sibling that drops from the top edge: for search and filter panels. */
@Component({
  selector: 'tqui-modal-top-sheet',
  imports: [NgTemplateOutlet, TquiSafeAreaViewDirective],
  templateUrl: './tqui-modal-top-sheet.component.html',
  styleUrl: './tqui-modal-top-sheet.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-modal-top-sheet' },
})
export class TquiModalTopSheetComponent extends TquiSheet {
  /**
   * Both names must stay in step with the stylesheets that use them.
   */
  protected readonly paneClass = 'tqui-modal-top-sheet-panel';
  protected readonly backdropClass = 'tqui-modal-top-sheet-backdrop';
}
