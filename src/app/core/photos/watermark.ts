import { decode, encode, loadPicture } from '../../kit/media/picture';

const MARGIN_UNITS = 300;

/** Where the text stands on a picture of this size, and how large it is. */
export function watermarkLayout(width: number, height: number, characters: number) {
  const unit = width / MARGIN_UNITS;
  const margin = { right: 20 * unit, bottom: 10 * unit };
  const narrow = height / width >= 4 || width <= MARGIN_UNITS;
  const room = narrow ? width - 2 * margin.right : width / 3;
  return { fontSize: (room / characters) * 2, x: width - margin.right, y: height - margin.bottom };
}

/**
 * Writes a text into the lower right corner of a picture and answers the result as a JPEG. The quality goes from 0 to 1;
 * without one it is the browser's own.
 */
export async function addWatermark(photo: Blob, text: string, quality?: number): Promise<Blob> {
  const picture = await loadPicture(photo);
  const bitmap = await decode(picture);
  const canvas = document.createElement('canvas');
  canvas.width = picture.width;
  canvas.height = picture.height;
  const context = canvas.getContext('2d')!;
  context.drawImage(bitmap, 0, 0);
  bitmap.close();
  if (text) drawText(context, text);
  const [file] = await encode(canvas, 'image/jpeg', [quality]);
  return file;
}

function drawText(context: CanvasRenderingContext2D, text: string): void {
  const { fontSize, x, y } = watermarkLayout(context.canvas.width, context.canvas.height, text.length);
  context.font = `${fontSize}px "Open Sans", "Open Sans Variable", sans-serif`;
  context.textAlign = 'right';
  context.fillStyle = '#FFFFFF';
  context.shadowColor = '#000000';
  // A sharp shadow for the outline, a soft one to lift the text off a bright picture.
  for (const blur of [1, 4]) {
    context.shadowBlur = blur;
    context.fillText(text, x, y);
  }
}
