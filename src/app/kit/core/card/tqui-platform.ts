import { InjectionToken } from '@angular/core';

/** What the cards look like; without it they can't be created. */
export const TQUI_PLATFORM = new InjectionToken<'web' | 'app'>('tqui.platform');
