import type { Type } from '@angular/core';

/** One piece of the kit in all its states, shown at "/gallery/" + `path`. */
export interface GallerySection {
  path: string;
  title: string;
  component: Type<unknown>;
}
