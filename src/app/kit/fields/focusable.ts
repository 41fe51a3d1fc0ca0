import { InjectionToken } from '@angular/core';

/** Under it, fields can be found by a component around them, each with its `focusableKey`. */
export const TQUI_FOCUSABLE = new InjectionToken<{ focus(): void }>('tqui.focusable');
