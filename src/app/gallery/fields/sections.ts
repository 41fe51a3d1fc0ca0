/*
 * Lists the sections for form fields and date controls, in the same shape as the core list. Each
 * entry pairs a component with its path and title, and there is no logic beyond that.
 */
import { DatesSectionComponent } from './dates-section.component';
import { DropdownSectionComponent } from './dropdown-section.component';
import { SearchSectionComponent } from './search-section.component';
import { SelectFieldsSectionComponent } from './select-fields-section.component';
import { SelectSheetsSectionComponent } from './select-sheets-section.component';
import { TagsSectionComponent } from './tags-section.component';
import { TextFieldsSectionComponent } from './text-fields-section.component';
import { WeeklyCalendarSectionComponent } from './weekly-calendar-section.component';
import type { GallerySection } from '../gallery-section';

/**
 * A new section needs its import and an entry here, with a path used neither in this list nor in
 * the core one, since both lie under the same "/gallery/" prefix. The component is a class
 * reference and not a loader function, so all eight sections are loaded together with the list.
 */
export const fieldSections: GallerySection[] = [
  {
    path: 'text-fields',
    title: 'Text fields',
    component: TextFieldsSectionComponent,
  },
  {
    path: 'search',
    title: 'Search bar and counter',
    component: SearchSectionComponent,
  },
  {
    path: 'select-fields',
    title: 'Select fields',
    component: SelectFieldsSectionComponent,
  },
  {
    path: 'select-sheets',
    title: 'Select sheets',
    component: SelectSheetsSectionComponent,
  },
  {
    path: 'dropdown',
    title: 'Dropdown',
    component: DropdownSectionComponent,
  },
  {
    path: 'tags',
    title: 'Tags, chips, toggles and stars',
    component: TagsSectionComponent,
  },
  {
    path: 'dates',
    title: 'Dates',
    component: DatesSectionComponent,
  },
  {
    path: 'weekly-calendar',
    title: 'Weekly calendar',
    component: WeeklyCalendarSectionComponent,
  },
];
