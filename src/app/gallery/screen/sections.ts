import { AppDialogSectionComponent } from './app-dialog-section.component';
import { CardListSectionComponent } from './card-list-section.component';
import { CustomButtonSectionComponent } from './custom-button-section.component';
import { ErrorPagesSectionComponent } from './error-pages-section.component';
import { NavbarSectionComponent } from './navbar-section.component';
import type { GallerySection } from '../gallery-section';

export const screenSections: GallerySection[] = [
  {
    path: 'navbar',
    title: 'Navigation bar',
    component: NavbarSectionComponent,
  },
  {
    path: 'custom-button',
    title: 'Screen buttons',
    component: CustomButtonSectionComponent,
  },
  {
    path: 'card-list',
    title: 'Card list',
    component: CardListSectionComponent,
  },
  {
    path: 'app-dialog',
    title: 'App-wide dialog and panel',
    component: AppDialogSectionComponent,
  },
  {
    path: 'error-pages',
    title: 'Error pages and empty states',
    component: ErrorPagesSectionComponent,
  },
];
