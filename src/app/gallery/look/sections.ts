import { TypeComponent } from './type.component';
import { ColoursComponent } from './colours.component';
import { PicturesComponent } from './pictures.component';
import type { GallerySection } from '../gallery-section';

export const lookSections: GallerySection[] = [
  {
    path: 'colours',
    title: 'Colours',
    component: ColoursComponent,
  },
  { path: 'type', title: 'Type', component: TypeComponent },
  {
    path: 'pictures',
    title: 'Pictures',
    component: PicturesComponent,
  },
];
