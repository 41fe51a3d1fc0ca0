import type { Routes } from '@angular/router';

/** A production build has no gallery. */
export const galleryRoutes: Routes = [];
