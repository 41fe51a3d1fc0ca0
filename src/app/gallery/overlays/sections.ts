import type { GallerySection } from '../gallery-section';

export const overlaySections: GallerySection[] = [
  {
    path: 'popover',
    title: 'Popover',
    load: () => import('./popover-section.component').then((m) => m.PopoverSectionComponent),
  },
  {
    path: 'sheets',
    title: 'Sheets',
    load: () => import('./sheets-section.component').then((m) => m.SheetsSectionComponent),
  },
  {
    path: 'full-screen',
    title: 'Full screen',
    load: () => import('./full-screen-section.component').then((m) => m.FullScreenSectionComponent),
  },
];
