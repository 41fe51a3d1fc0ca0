import type { GallerySection } from '../gallery-section';

export const coreSections: GallerySection[] = [
  {
    path: 'buttons',
    title: 'Buttons',
    load: () => import('./buttons-section.component').then((m) => m.ButtonsSectionComponent),
  },
  {
    path: 'dialog',
    title: 'Dialog',
    load: () => import('./dialog-section.component').then((m) => m.DialogSectionComponent),
  },
  {
    path: 'snackbar',
    title: 'Snackbar',
    load: () => import('./snackbar-section.component').then((m) => m.SnackbarSectionComponent),
  },
  {
    path: 'cards',
    title: 'Cards and timeline',
    load: () => import('./cards-section.component').then((m) => m.CardsSectionComponent),
  },
  {
    path: 'user-item',
    title: 'User item',
    load: () => import('./user-item-section.component').then((m) => m.UserItemSectionComponent),
  },
  {
    path: 'charts',
    title: 'Charts',
    load: () => import('./charts-section.component').then((m) => m.ChartsSectionComponent),
  },
  {
    path: 'icons',
    title: 'Icons',
    load: () => import('./icons-section.component').then((m) => m.IconsSectionComponent),
  },
];
