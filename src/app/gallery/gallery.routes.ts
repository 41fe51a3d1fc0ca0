import { Component } from '@angular/core';
import type { Routes } from '@angular/router';
import { GalleryComponent } from './gallery.component';

/** Fetches the gallery when it's opened, not with the screen groups that load in idle moments. */
@Component({
  selector: 'app-gallery-page',
  imports: [GalleryComponent],
  template: `
    @defer (on immediate) {
      <app-gallery />
    }
  `,
})
export class GalleryPageComponent {}

/**
 * The kit's pieces in all their states, for whoever changes them and for the kit's browser tests.
 * A section alone is at "/gallery/" + its path; "?lang=tc" and "?text=android" or "?text=ios" (larger text) choose how it shows.
 */
export const galleryRoutes: Routes = [
  { path: 'gallery', component: GalleryPageComponent },
  { path: 'gallery/:section', component: GalleryPageComponent },
];
