/*
 * Lists the sections for the core part of the kit, each tying a path and a title to the component
 * that draws it. It holds data only. The component classes are imported directly, so loading this
 * list loads all eight sections with it.
 */
import { ButtonsSectionComponent } from './buttons-section.component';
import { CardsSectionComponent } from './cards-section.component';
import { ChartsSectionComponent } from './charts-section.component';
import { DialogSectionComponent } from './dialog-section.component';
import { IconsSectionComponent } from './icons-section.component';
import { ListEndSectionComponent } from './list-end-section.component';
import { SnackbarSectionComponent } from './snackbar-section.component';
import { UserItemSectionComponent } from './user-item-section.component';
import type { GallerySection } from '../gallery-section';

/**
 * Each path is put behind "/gallery/", so it must be unique here and among the field sections too.
 * Titles are fixed English text and do not follow the language.
 */
export const coreSections: GallerySection[] = [
  {
    path: 'buttons',
    title: 'Buttons',
    component: ButtonsSectionComponent,
  },
  {
    path: 'dialog',
    title: 'Dialog',
    component: DialogSectionComponent,
  },
  {
    path: 'snackbar',
    title: 'Snackbar',
    component: SnackbarSectionComponent,
  },
  {
    path: 'cards',
    title: 'Cards and timeline',
    component: CardsSectionComponent,
  },
  {
    path: 'user-item',
    title: 'User item',
    component: UserItemSectionComponent,
  },
  {
    path: 'list-end',
    title: 'End of a list',
    component: ListEndSectionComponent,
  },
  {
    path: 'charts',
    title: 'Charts',
    component: ChartsSectionComponent,
  },
  {
    path: 'icons',
    title: 'Icons',
    component: IconsSectionComponent,
  },
];
