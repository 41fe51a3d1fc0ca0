import { coreSections } from './core/sections';
import { fieldSections } from './fields/sections';
import { lookSections } from './look/sections';
import { mediaSections } from './media/sections';
import { overlaySections } from './overlays/sections';
import { screenSections } from './screen/sections';

export const sections = [
  ...lookSections,
  ...coreSections,
  ...overlaySections,
  ...fieldSections,
  ...mediaSections,
  ...screenSections,
];
