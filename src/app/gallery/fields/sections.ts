import type { GallerySection } from '../gallery-section';

export const fieldSections: GallerySection[] = [];
