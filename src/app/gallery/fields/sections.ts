import type { GallerySection } from '../gallery-section';

export const fieldSections: GallerySection[] = [
  {
    path: 'text-fields',
    title: 'Text fields',
    load: () => import('./text-fields-section.component').then((m) => m.TextFieldsSectionComponent),
  },
  {
    path: 'search',
    title: 'Search bar and counter',
    load: () => import('./search-section.component').then((m) => m.SearchSectionComponent),
  },
  {
    path: 'select-fields',
    title: 'Select fields',
    load: () => import('./select-fields-section.component').then((m) => m.SelectFieldsSectionComponent),
  },
  {
    path: 'select-sheets',
    title: 'Select sheets',
    load: () => import('./select-sheets-section.component').then((m) => m.SelectSheetsSectionComponent),
  },
  {
    path: 'dropdown',
    title: 'Dropdown',
    load: () => import('./dropdown-section.component').then((m) => m.DropdownSectionComponent),
  },
  {
    path: 'tags',
    title: 'Tags, chips, toggles and stars',
    load: () => import('./tags-section.component').then((m) => m.TagsSectionComponent),
  },
  {
    path: 'dates',
    title: 'Dates',
    load: () => import('./dates-section.component').then((m) => m.DatesSectionComponent),
  },
  {
    path: 'weekly-calendar',
    title: 'Weekly calendar',
    load: () => import('./weekly-calendar-section.component').then((m) => m.WeeklyCalendarSectionComponent),
  },
];
