import { rotatedSize, type Size } from './editor-geometry';
import { drawLayer } from './draw-layer';
import { type EditorState } from './editor-state';

/** Longest side of the copy that is redrawn while the user works: sharp on any phone, a few milliseconds to draw. */
const PREVIEW_SIDE = 2048;

export interface EditedPhoto extends Size {
  /** Export starts from this one, so that the photo keeps its resolution. */
  original: HTMLImageElement;
  preview: ImageBitmap;
}

/** Goes by way of a blob: the browser decodes that, unlike an image element, off the page's own thread. */
export async function loadPhoto(src: string): Promise<EditedPhoto> {
  const response = await fetch(src);
  if (!response.ok) throw new Error(`The photo answered ${response.status}`);
  const blob = await response.blob();
  const original = await loadImage(blob);
  const { naturalWidth: width, naturalHeight: height } = original;
  const shrink = Math.min(PREVIEW_SIDE / Math.max(width, height), 1);
  const preview = await createImageBitmap(blob, {
    resizeWidth: Math.max(Math.round(width * shrink), 1),
    resizeHeight: Math.max(Math.round(height * shrink), 1),
    resizeQuality: 'medium',
  });
  return { original, preview, width, height };
}

async function loadImage(blob: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  image.src = URL.createObjectURL(blob);
  try {
    await new Promise((resolve, reject) => {
      image.onload = resolve;
      image.onerror = () => reject(new Error('The photo is not a picture'));
    });
  } finally {
    URL.revokeObjectURL(image.src);
  }
  return image;
}

/** The photo, turned, with everything on it, at its natural size. One that has not loaded gives "data:,". */
export function exportPhoto(
  photo: EditedPhoto | undefined,
  { layers, rotationRad }: EditorState,
  type?: string,
  quality?: number,
): string {
  const size = rotatedSize(photo ?? { width: 0, height: 0 }, rotationRad);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(size.width);
  canvas.height = Math.round(size.height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('ImageEditorCanvas: Output Canvas has no context');
  if (photo) {
    context.translate(canvas.width / 2, canvas.height / 2);
    drawTurned(context, photo.original, photo, rotationRad);
    layers.forEach((layer) => drawLayer(layer, context, rotationRad, 1));
  }
  return canvas.toDataURL(type, quality);
}

/** Draws the picture around the context's origin. */
export function drawTurned(
  context: CanvasRenderingContext2D,
  picture: CanvasImageSource,
  { width, height }: Size,
  rotationRad: number,
): void {
  context.save();
  context.rotate(rotationRad);
  context.drawImage(picture, -width / 2, -height / 2, width, height);
  context.restore();
}
