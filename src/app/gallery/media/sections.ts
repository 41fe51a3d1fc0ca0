import type { GallerySection } from '../gallery-section';

export const mediaSections: GallerySection[] = [];
