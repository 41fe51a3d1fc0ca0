import type { GallerySection } from '../gallery-section';

export const overlaySections: GallerySection[] = [];
