/*
 * Shows projected content along with a close button. The header closes nothing itself: a click
 * only goes out through closeClick with its mouse event, and whoever places the header must act on
 * it. The button has no text, so its translated aria-label names it.
 */
import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconCloseComponent } from '../svg-icon/tqui-svg-icons';

/** A top sheet's title or search bar, after its close button. */
@Component({
  selector: 'tqui-modal-top-sheet-header',
  imports: [TquiSvgIconCloseComponent, TranslatePipe],
  template: `
    <div class="tqui-modal-top-sheet-header__title"><ng-content /></div>
    <button
      type="button"
      data-way-out
      class="tqui-modal-top-sheet-header__close"
      tqui-svg-icon--close
      [attr.aria-label]="'COMMON.CLOSE' | translate"
      (click)="closeClick.emit($event)"
    ></button>
  `,
  styleUrl: './tqui-modal-top-sheet-header.component.scss',
  host: { class: 'tqui-modal-top-sheet-header' },
})
export class TquiModalTopSheetHeaderComponent {
  readonly closeClick = output<MouseEvent>();
}
