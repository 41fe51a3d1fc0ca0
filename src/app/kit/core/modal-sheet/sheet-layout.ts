/**
 * Settles where a sheet stands: 'auto' means centred from a window width of 640 upwards, else at
 * the bottom.
 */
export type ModalSheetLayout = 'auto' | 'bottom' | 'center';

const CENTERED_FROM = 640;

export function sheetLayout(
  layout: ModalSheetLayout,
  windowWidth: number,
): Exclude<ModalSheetLayout, 'auto'> {
  if (layout !== 'auto') return layout;
  return windowWidth >= CENTERED_FROM ? 'center' : 'bottom';
}
