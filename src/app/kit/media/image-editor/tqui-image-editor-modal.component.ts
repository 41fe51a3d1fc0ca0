import {
  Component,
  computed,
  effect,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { readAsDataUrl } from '../../../platform/file-input';
import { Keyboard } from '../../../platform/keyboard';
import { overlayTheme } from '../../core/theme/overlay-theme';
import { type TquiThemeConsumerDirective } from '../../core/theme/tqui-theme-consumer.directive';
import {
  type AddedText,
  TquiImageEditorAddTextOverlayComponent,
} from './tqui-image-editor-add-text-overlay.component';
import { TquiImageEditorCanvasComponent } from './tqui-image-editor-canvas.component';
import { TquiImageEditorFooterComponent } from './tqui-image-editor-footer.component';

/**
 * The full-screen photo editor. Pages open it through `tqui-image-editor-modal-proxy`, and close it: neither Done nor
 * Cancel does.
 */
@Component({
  selector: 'tqui-image-editor-modal',
  imports: [
    TquiImageEditorCanvasComponent,
    TquiImageEditorFooterComponent,
    TquiImageEditorAddTextOverlayComponent,
    TranslatePipe,
  ],
  templateUrl: './tqui-image-editor-modal.component.html',
  styleUrl: './tqui-image-editor-modal.component.scss',
  host: {
    class: 'tqui-image-editor-modal',
    '[style]': 'theme()',
    '[style.--tqui-image-editor-modal-keyboard-offset]': 'keyboardOffset()',
    '[style.--tqui-image-editor-footer-done-color]': 'doneColor() || null',
  },
})
export class TquiImageEditorModalComponent {
  readonly src = input('');
  readonly clearText = input('');
  readonly cancelText = input('');
  readonly doneText = input('');
  readonly doneColor = input('');
  readonly colors = input<readonly string[]>([]);
  readonly strokeWidths = input<readonly number[]>([]);
  readonly lockCanvasSizeOnKeyboardAppears = input(true);
  readonly adjustFooterPositionOnKeyboardAppears = input(false);
  readonly themeConsumer = input<TquiThemeConsumerDirective | null>(null);

  /** The photo is being taken over: nothing may be drawn on it any more. */
  readonly isBusy = input(false);

  readonly failed = output();
  readonly cancelEvent = output<MouseEvent>();
  readonly doneEvent = output<MouseEvent>();

  protected readonly color = linkedSignal(() => this.colors()[0] ?? '');
  protected readonly strokeWidth = linkedSignal(() => this.strokeWidths()[0] ?? 0);
  protected readonly fontFamily = `'Open Sans Variable', 'Open Sans', sans-serif`;
  protected readonly fontSize = 32;
  protected readonly fontWeight = 600;
  protected readonly isAddingText = signal(false);

  private readonly keyboard = inject(Keyboard);
  protected readonly keyboardOffset = computed(() => `${this.keyboard.covered()}px`);
  protected readonly theme = overlayTheme(this.themeConsumer);

  private readonly canvas = viewChild(TquiImageEditorCanvasComponent);

  constructor() {
    effect(() => {
      const isKeyboardOpen = this.keyboard.height() > 0;
      this.canvas()?.setDimensionsLock(this.lockCanvasSizeOnKeyboardAppears() && isKeyboardOpen);
    });
  }

  /** The photo as the user has marked it, a file for each quality; none when it can't be shown. */
  async toFiles(type: string, qualities: readonly (number | undefined)[]): Promise<Blob[]> {
    return this.canvas()?.toFiles(type, qualities) ?? [];
  }

  /** The same as a data URL; undefined without a photo. */
  async toDataURL(type: string, quality?: number): Promise<string | undefined> {
    const [file] = await this.toFiles(type, [quality]);
    return file && readAsDataUrl(file);
  }

  protected rotate(): void {
    this.canvas()?.rotate(Math.PI / 2);
  }

  protected addText({ text, fontSize }: AddedText): void {
    this.isAddingText.set(false);
    if (text) {
      this.canvas()?.addTextLayer(text, this.color(), this.fontFamily, this.fontWeight, fontSize);
    }
  }
}
