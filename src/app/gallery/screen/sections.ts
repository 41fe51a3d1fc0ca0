import type { GallerySection } from '../gallery-section';

export const screenSections: GallerySection[] = [
  {
    path: 'navbar',
    title: 'Navigation bar',
    load: () => import('./navbar-section.component').then((m) => m.NavbarSectionComponent),
  },
  {
    path: 'custom-button',
    title: 'Screen buttons',
    load: () => import('./custom-button-section.component').then((m) => m.CustomButtonSectionComponent),
  },
  {
    path: 'card-list',
    title: 'Card list',
    load: () => import('./card-list-section.component').then((m) => m.CardListSectionComponent),
  },
  {
    path: 'app-dialog',
    title: 'App-wide dialog and panel',
    load: () => import('./app-dialog-section.component').then((m) => m.AppDialogSectionComponent),
  },
  {
    path: 'error-pages',
    title: 'Error pages and empty states',
    load: () => import('./error-pages-section.component').then((m) => m.ErrorPagesSectionComponent),
  },
];
