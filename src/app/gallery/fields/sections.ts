import type { GallerySection } from '../gallery-section';

export const fieldSections: GallerySection[] = [
  {
    path: 'select-fields',
    title: 'Select fields',
    load: () => import('./select-fields-section.component').then((m) => m.SelectFieldsSectionComponent),
  },
];
