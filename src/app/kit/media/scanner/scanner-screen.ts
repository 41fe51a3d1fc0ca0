import {
  DestroyRef,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  type InputSignal,
  output,
  untracked,
} from '@angular/core';
import { Subscription } from 'rxjs';
import { Scanner } from '../../../platform/scanner';
import { overlayTheme } from '../../core/theme/overlay-theme';
import type { TquiThemeConsumerDirective } from '../../core/theme/tqui-theme-consumer.directive';
import type { ScannerError, ScannerState } from './scanner-state';

/**
 * What the barcode and the QR code scanner have in common: the camera behind a page that is transparent for it, and
 * one code for each time the page sets the state to "scanning". The page judges the code.
 */
@Directive()
export abstract class ScannerScreen {
  readonly state = input<ScannerState>('scanning');
  abstract readonly titleText: InputSignal<string>;
  abstract readonly dialogText: InputSignal<string>;
  readonly loadingText = input('Loading...');
  readonly errorText = input('To start the items, please allow Camera Access in Settings.');
  readonly errorConfirmText = input('Open Settings');
  readonly dialogConfirmText = input('OK');
  readonly themeConsumer = input<TquiThemeConsumerDirective | null>();

  readonly scanResult = output<string>();
  readonly scanError = output<ScannerError>();
  readonly dialogConfirm = output();
  /** The user closes the screen. */
  readonly dismissEvent = output({ alias: 'dismiss' });

  readonly theme = overlayTheme(this.themeConsumer);
  /** The tag, which the names of the style classes begin with. */
  readonly block = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement.localName;

  private readonly scanner = inject(Scanner);
  private markPresented!: () => void;
  private readonly presented = new Promise<void>((resolve) => (this.markPresented = resolve));
  private code = Subscription.EMPTY;
  /** Counts the states the page has set; what an earlier one has begun ends without effect. */
  private turn = 0;
  private isOpen = true;

  constructor() {
    effect(() => {
      const state = this.state();
      void untracked(() => this.enter(state)).then(this.markPresented);
    });
    inject(DestroyRef).onDestroy(() => this.leave());
  }

  /** Settles when the camera shows, when it can't be used, or when the screen has been closed. */
  present(): Promise<void> {
    return this.presented;
  }

  private async enter(state: ScannerState): Promise<void> {
    const turn = ++this.turn;
    this.code.unsubscribe();
    if (state === 'loading' || state === 'dialog') await this.showCamera();
    if (state !== 'scanning') return;

    const isAllowed = await this.scanner.authorise().catch(() => false);
    if (turn !== this.turn) return;
    if (isAllowed) {
      this.code = this.scanner
        .scan()
        .subscribe({ next: (text) => this.scanResult.emit(text), error: () => undefined });
    }
    const isShown = isAllowed && (await this.showCamera());
    if (!isShown && turn === this.turn) this.scanError.emit({ code: 'INSUFFICIENT_PERMISSION' });
  }

  private async showCamera(): Promise<boolean> {
    try {
      await this.scanner.show();
    } catch {
      return false;
    }
    if (this.isOpen) document.documentElement.classList.add(`${this.block}__camera-view`);
    return true;
  }

  private leave(): void {
    this.isOpen = false;
    this.turn++;
    this.code.unsubscribe();
    document.documentElement.classList.remove(`${this.block}__camera-view`);
    this.scanner.hide().catch(() => undefined);
    this.markPresented();
  }
}
