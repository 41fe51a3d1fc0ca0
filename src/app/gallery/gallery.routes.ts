import { HttpClient } from '@angular/common/http';
import { inject } from '@angular/core';
import type { Routes } from '@angular/router';
import { provideTranslateLoader, provideTranslateService, type TranslationObject } from '@ngx-translate/core';

const loadComponent = () => import('./gallery.component').then((m) => m.GalleryComponent);

const providers = [
  provideTranslateService({
    loader: provideTranslateLoader(() => {
      const http = inject(HttpClient);
      return { getTranslation: (lang: string) => http.get<TranslationObject>(`assets/i18n/${lang}.json`) };
    }),
  }),
];

/**
 * The kit's pieces in all their states, for whoever changes them and for the kit's browser tests.
 * A section alone is at "/gallery/" + its path; "?lang=tc" and "?text=large" choose how it shows.
 */
export const galleryRoutes: Routes = [
  { path: 'gallery', data: { deferLoad: true }, providers, loadComponent },
  { path: 'gallery/:section', data: { deferLoad: true }, providers, loadComponent },
];
