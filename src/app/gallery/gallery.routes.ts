import type { Routes } from '@angular/router';

/** The kit's pieces, icons and colours on one page, for whoever changes them. */
export const galleryRoutes: Routes = [
  {
    path: 'gallery',
    data: { deferLoad: true },
    loadComponent: () => import('./gallery.component').then((m) => m.GalleryComponent),
  },
];
