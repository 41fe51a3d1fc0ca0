/**
 * Whether an export of the photo editor holds a picture. One made before the photo has loaded, or after it failed to,
 * doesn't, and must never replace the original.
 */
export const isImageDataUrl = (exported: string | undefined): exported is string =>
  !!exported?.startsWith('data:image/');
