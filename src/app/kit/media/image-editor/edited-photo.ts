import { decode, encode, loadPicture, type Picture } from '../picture';
import { drawLayer } from './draw-layer';
import { rotatedSize, type Size } from './editor-geometry';
import { type EditorState } from './editor-state';

/** Longest side of the copy that is redrawn while the user works: sharp on any phone, a few milliseconds to draw. */
const PREVIEW_SIDE = 2048;

export interface EditedPhoto extends Picture {
  readonly preview: ImageBitmap;
}

export async function loadPhoto(src: string): Promise<EditedPhoto> {
  const picture = await loadPicture(src);
  const shrink = Math.min(PREVIEW_SIDE / Math.max(picture.width, picture.height), 1);
  return { ...picture, preview: await decode(picture, shrink) };
}

/** The photo, turned, with everything on it, at its own size: a file for each quality. */
export async function exportPhoto(
  photo: EditedPhoto,
  { layers, rotationRad }: EditorState,
  type?: string,
  qualities: readonly (number | undefined)[] = [undefined],
): Promise<Blob[]> {
  const original = await decode(photo);
  const size = rotatedSize(photo, rotationRad);
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(size.width);
  canvas.height = Math.round(size.height);
  const context = canvas.getContext('2d');
  if (!context) throw new Error('ImageEditorCanvas: Output Canvas has no context');
  context.translate(canvas.width / 2, canvas.height / 2);
  drawTurned(context, original, photo, rotationRad);
  original.close();
  layers.forEach((layer) => drawLayer(layer, context, rotationRad, 1));
  return encode(canvas, type, qualities);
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
