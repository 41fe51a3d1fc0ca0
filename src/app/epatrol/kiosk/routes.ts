import type { Routes } from '@angular/router';

/** The pages on which a device becomes one that guards share, and is released again. */
export const kioskRoutes: Routes = [
  {
    path: 'startKioskMode',
    loadComponent: () => import('./start-kiosk-mode.component').then((m) => m.StartKioskModeComponent),
  },
  {
    path: 'setKioskModePassword',
    loadComponent: () =>
      import('./set-kiosk-mode-password.component').then((m) => m.SetKioskModePasswordComponent),
  },
  {
    path: 'kioskModePassword',
    loadComponent: () => import('./kiosk-mode-password.component').then((m) => m.KioskModePasswordComponent),
  },
];
