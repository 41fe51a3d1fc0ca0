import type { TquiThemeConsumerDirective } from '../theme/tqui-theme-consumer.directive';

export type ModalSheetLayout = 'auto' | 'bottom' | 'center';

/** The inputs of a modal sheet, which every component around one takes too and passes on. */
export interface ModalSheetOptions {
  panelClass: string;
  cardClass: string;
  /** Neither Escape nor a tap beside the sheet closes it. */
  isBlocking: boolean;
  /** On a phone, the sheet stays above the on-screen keyboard. */
  addKeyboardPadding: boolean;
  addSafeAreaPadding: boolean;
  layout: ModalSheetLayout;
  themeConsumer: TquiThemeConsumerDirective | null;
}

const CENTERED_FROM = 640;

export function sheetLayout(
  layout: ModalSheetLayout,
  windowWidth: number,
): Exclude<ModalSheetLayout, 'auto'> {
  if (layout !== 'auto') return layout;
  return windowWidth >= CENTERED_FROM ? 'center' : 'bottom';
}
