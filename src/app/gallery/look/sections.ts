import type { GallerySection } from '../gallery-section';

export const lookSections: GallerySection[] = [
  {
    path: 'colours',
    title: 'Colours',
    load: () => import('./colours.component').then((m) => m.ColoursComponent),
  },
  { path: 'type', title: 'Type', load: () => import('./type.component').then((m) => m.TypeComponent) },
  {
    path: 'pictures',
    title: 'Pictures',
    load: () => import('./pictures.component').then((m) => m.PicturesComponent),
  },
];
