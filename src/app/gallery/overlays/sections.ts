import { FullScreenSectionComponent } from './full-screen-section.component';
import { PopoverSectionComponent } from './popover-section.component';
import { SheetsSectionComponent } from './sheets-section.component';
import type { GallerySection } from '../gallery-section';

export const overlaySections: GallerySection[] = [
  {
    path: 'popover',
    title: 'Popover',
    component: PopoverSectionComponent,
  },
  {
    path: 'sheets',
    title: 'Sheets',
    component: SheetsSectionComponent,
  },
  {
    path: 'full-screen',
    title: 'Full screen',
    component: FullScreenSectionComponent,
  },
];
