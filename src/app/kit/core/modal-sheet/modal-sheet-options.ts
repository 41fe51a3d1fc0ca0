import { Directive, inject, input } from '@angular/core';
import { TquiThemeConsumerDirective } from '../theme/tqui-theme-consumer.directive';
import type { ModalSheetLayout } from './sheet-layout';

/** The inputs of every sheet. */
@Directive()
export abstract class SheetOptions {
  readonly panelClass = input('');
  readonly cardClass = input('');
  /** Neither Escape nor a tap beside the sheet closes it. */
  readonly isBlocking = input(true);
  /** On a phone, the sheet stays clear of the on-screen keyboard. */
  readonly addKeyboardPadding = input(false);
  readonly themeConsumer = input(inject(TquiThemeConsumerDirective, { optional: true }));
}

/** For a component around a modal sheet, which hands them on to it. */
@Directive()
export abstract class ModalSheetOptions extends SheetOptions {
  readonly addSafeAreaPadding = input(true);
  readonly layout = input<ModalSheetLayout>('auto');
}
