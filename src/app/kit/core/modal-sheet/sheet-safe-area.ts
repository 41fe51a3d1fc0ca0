import { InjectionToken, type Signal } from '@angular/core';

/**
 * A sheet, for the footer in it. A component around a sheet provides itself too: the footer that a page hands it
 * doesn't see the sheet inside.
 */
export const SHEET_SAFE_AREA = new InjectionToken<{ addSafeAreaPadding: Signal<boolean> }>(
  'tqui.sheet-safe-area',
);
