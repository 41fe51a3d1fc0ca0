import { Directive, inject, input } from '@angular/core';
import type { ModalSheetLayout } from '../core/modal-sheet/modal-sheet-options';
import { TquiThemeConsumerDirective } from '../core/theme/tqui-theme-consumer.directive';

/** The options of a modal sheet, for a component around one, which hands them on. */
@Directive()
export abstract class TquiSheetOptions {
  readonly panelClass = input('');
  readonly cardClass = input('');
  readonly isBlocking = input(true);
  readonly addKeyboardPadding = input(false);
  readonly addSafeAreaPadding = input(true);
  readonly layout = input<ModalSheetLayout>('auto');
  readonly themeConsumer = input(inject(TquiThemeConsumerDirective, { optional: true }));
}
