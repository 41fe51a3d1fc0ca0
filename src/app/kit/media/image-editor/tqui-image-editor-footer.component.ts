import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';

/** Read aloud, for the colours that a page gets without asking. */
const colorNames: Readonly<Record<string, string | undefined>> = {
  white: 'KIT.COLOR.WHITE',
  black: 'KIT.COLOR.BLACK',
  yellow: 'KIT.COLOR.YELLOW',
  red: 'KIT.COLOR.RED',
  blue: 'KIT.COLOR.BLUE',
  green: 'KIT.COLOR.GREEN',
  purple: 'KIT.COLOR.PURPLE',
};

/** The editor's tools. It only reports a choice: the editor writes the colour and the width back. */
@Component({
  selector: 'tqui-image-editor-footer',
  imports: [TquiSvgIconModule, TranslatePipe],
  templateUrl: './tqui-image-editor-footer.component.html',
  styleUrl: './tqui-image-editor-footer.component.scss',
  host: { class: 'tqui-image-editor-footer' },
})
export class TquiImageEditorFooterComponent {
  readonly showColorsOnly = input(false);
  /** There is a photo to write on and to turn. */
  readonly isReady = input(true);
  /** Leaving loses nothing: the phone's Back may press Cancel. */
  readonly isUntouched = input(false);
  readonly cancelText = input('');
  readonly doneText = input('');
  readonly colors = input<readonly string[]>([]);
  readonly strokeWidths = input<readonly number[]>([]);
  readonly color = input('');
  readonly strokeWidth = input(0);

  readonly colorChange = output<string>();
  readonly strokeWidthChange = output<number>();
  readonly rotate = output<MouseEvent>();
  readonly addText = output<MouseEvent>();
  readonly cancel = output<MouseEvent>();
  readonly done = output<MouseEvent>();

  protected readonly colorNames = colorNames;

  /** A text being typed keeps the focus, and the phone its keyboard, while its colour is chosen. */
  protected keepFocus(event: MouseEvent): void {
    event.preventDefault();
  }
}
