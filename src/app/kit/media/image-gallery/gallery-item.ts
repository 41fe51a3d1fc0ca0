/** A photo that a form collects. Pages add fields of their own and get the item back as it was. */
export interface GalleryItem {
  /** Ready, waiting for its upload, being uploaded, or refused by the server. */
  readonly type: 'image' | 'waiting' | 'loading' | 'error';
  readonly thumbnailUrl?: string;
}
