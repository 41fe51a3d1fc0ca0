/*
 * Stands in the page's template and passes inputs and events between the page and a scanner screen
 * that is created on demand. A subclass names the screen's type in `presentModal`, and `present`
 * opens it, binds it and waits for its camera. The bindings hold the signals themselves, so a
 * state or text changed later still reaches the open screen.
 */
import {
  type Binding,
  Directive,
  inject,
  input,
  inputBinding,
  type InputSignal,
  output,
  outputBinding,
  type Type,
} from '@angular/core';
import { TquiThemeConsumerDirective } from '../../core/theme/tqui-theme-consumer.directive';
import { FullScreenProxy } from '../full-screen/full-screen-proxy';
import type { ScannerScreen } from './scanner-screen';
import type { ScannerError, ScannerState } from './scanner-state';

/** Opens a scanner over the page, which owns its state. */
@Directive()
export abstract class ScannerProxy<Screen extends ScannerScreen> extends FullScreenProxy<Screen> {
  /**
   * The screen reacts to changes only: to ask for another code after a result, the page has to
   * leave "scanning", say for "dialog", and then come back to it.
   */
  readonly state = input<ScannerState>('scanning');
  abstract readonly titleText: InputSignal<string>;
  abstract readonly dialogText: InputSignal<string>;
  readonly loadingText = input('Loading...');
  readonly errorText = input('To start the items, please allow Camera Access in Settings.');
  readonly errorConfirmText = input('Open Settings');
  readonly dialogConfirmText = input('OK');
  readonly themeConsumer = input(inject(TquiThemeConsumerDirective, { optional: true }));

  readonly scanResult = output<string>();
  readonly scanError = output<ScannerError>();
  readonly dialogConfirm = output();
  /** By the user; a page that closes it knows that itself. */
  readonly closed = output();

  /**
   * Also resolves when the camera can't be used, so a resolved promise doesn't prove that it
   * shows; `scanError` reports that case.
   */
  abstract presentModal(): Promise<Screen>;

  /** Out of sight the camera would go on reading codes. */
  protected override makeWay(): void {
    // Doesn't emit `closed`, since the user didn't ask for this.
    this.dismissModal();
  }

  protected async present(type: Type<Screen>, bindings: Binding[] = []): Promise<Screen> {
    // The names are plain strings and must match the public names of the screen's inputs and
    // outputs: "dismiss" is the alias of `dismissEvent`.
    const screen = this.open(type, [
      inputBinding('state', this.state),
      inputBinding('titleText', this.titleText),
      inputBinding('loadingText', this.loadingText),
      inputBinding('errorText', this.errorText),
      inputBinding('errorConfirmText', this.errorConfirmText),
      inputBinding('dialogText', this.dialogText),
      inputBinding('dialogConfirmText', this.dialogConfirmText),
      inputBinding('themeConsumer', this.themeConsumer),
      outputBinding<string>('scanResult', (text) => this.scanResult.emit(text)),
      outputBinding<ScannerError>('scanError', (error) => this.scanError.emit(error)),
      outputBinding('dialogConfirm', () => this.dialogConfirm.emit()),
      outputBinding('dismiss', () => {
        // Dismissed first, so that a listener to `closed` runs after the request to close.
        this.dismissModal();
        this.closed.emit();
      }),
      ...bindings,
    ]);
    // Ends as well if the screen is destroyed before the camera shows, so the caller isn't left
    // waiting.
    await screen.present();
    return screen;
  }
}
