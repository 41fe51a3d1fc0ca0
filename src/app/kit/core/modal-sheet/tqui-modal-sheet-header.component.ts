import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconCloseComponent } from '../svg-icon/tqui-svg-icons';

/** A sheet's title between its close button and a slot for one more control. */
@Component({
  selector: 'tqui-modal-sheet-header',
  imports: [TquiSvgIconCloseComponent, TranslatePipe],
  templateUrl: './tqui-modal-sheet-header.component.html',
  styleUrl: './tqui-modal-sheet-header.component.scss',
  host: { class: 'tqui-modal-sheet-header' },
})
export class TquiModalSheetHeaderComponent {
  /** A picture in place of the close icon. */
  readonly leftButtonIconUrl = input('');

  readonly leftButtonClick = output<MouseEvent>();
  /** Says the same as `leftButtonClick`. */
  readonly closeClick = output<MouseEvent>();

  protected leave(event: MouseEvent): void {
    this.leftButtonClick.emit(event);
    this.closeClick.emit(event);
  }
}
