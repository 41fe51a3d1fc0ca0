import type { Routes } from '@angular/router';

const loadComponent = () => import('./gallery.component').then((m) => m.GalleryComponent);

/**
 * The kit's pieces in all their states, for whoever changes them and for the kit's browser tests.
 * A section alone is at "/gallery/" + its path; "?lang=tc" and "?text=large" choose how it shows.
 */
export const galleryRoutes: Routes = [
  { path: 'gallery', data: { deferLoad: true }, loadComponent },
  { path: 'gallery/:section', data: { deferLoad: true }, loadComponent },
];
