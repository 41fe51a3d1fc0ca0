import { Component, inject, input, inputBinding, output, outputBinding } from '@angular/core';
import { TquiThemeConsumerDirective } from '../../core/theme/tqui-theme-consumer.directive';
import { FullScreenProxy } from '../full-screen/full-screen-proxy';
import { TquiImageEditorModalComponent } from './tqui-image-editor-modal.component';

/** Opens the photo editor over the page: `presentModal` with a photo, `toFiles` of `modal` on `done`, `dismissModal`. */
@Component({
  selector: 'tqui-image-editor-modal-proxy',
  template: '',
})
export class TquiImageEditorModalProxyComponent extends FullScreenProxy<TquiImageEditorModalComponent> {
  readonly clearText = input('Clear All');
  readonly cancelText = input('Cancel');
  readonly doneText = input('Done');
  readonly doneColor = input('');
  /** The first one is selected when the editor opens. */
  readonly colors = input<readonly string[]>(['white', 'black', 'yellow', 'red', 'blue', 'green', 'purple']);
  readonly strokeWidths = input<readonly number[]>([6, 10, 14, 20]);
  readonly lockCanvasSizeOnKeyboardAppears = input(true);
  readonly adjustFooterPositionOnKeyboardAppears = input(false);
  readonly themeConsumer = input(inject(TquiThemeConsumerDirective, { optional: true }));

  readonly isBusy = input(false);

  readonly failed = output();
  readonly cancel = output<MouseEvent>();
  readonly done = output<MouseEvent>();

  async presentModal({ src }: { src: string }): Promise<TquiImageEditorModalComponent> {
    return this.open(TquiImageEditorModalComponent, [
      inputBinding('src', () => src),
      inputBinding('clearText', this.clearText),
      inputBinding('cancelText', this.cancelText),
      inputBinding('doneText', this.doneText),
      inputBinding('doneColor', this.doneColor),
      inputBinding('colors', this.colors),
      inputBinding('strokeWidths', this.strokeWidths),
      inputBinding('lockCanvasSizeOnKeyboardAppears', this.lockCanvasSizeOnKeyboardAppears),
      inputBinding('adjustFooterPositionOnKeyboardAppears', this.adjustFooterPositionOnKeyboardAppears),
      inputBinding('themeConsumer', this.themeConsumer),
      inputBinding('isBusy', this.isBusy),
      outputBinding('failed', () => this.failed.emit()),
      outputBinding<MouseEvent>('cancelEvent', (event) => this.cancel.emit(event)),
      outputBinding<MouseEvent>('doneEvent', (event) => this.done.emit(event)),
    ]);
  }
}
