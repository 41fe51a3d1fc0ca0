/*
 * Replays stored layers onto a canvas. `applyView` turns and scales the context by the difference
 * between the view a layer was made in and the one now drawn, so the routines can use stored
 * coordinates and sizes unchanged. Each routine saves the context first and restores it last,
 * which keeps its transform and styles from reaching the next layer.
 */
import { type PictureView } from './editor-geometry';
import { LineLayer } from './line-layer';
import { type TextLayer } from './text-layer';

/*
 * The same routines draw for the screen and for the exported photo. The context's origin is the picture's centre; at
 * scale 1 a layer comes out in the photo's own pixels, its line width and font size included.
 */

export function drawLayer(
  layer: LineLayer | TextLayer,
  context: CanvasRenderingContext2D,
  rotationRad: number,
  scale: number,
): void {
  // The class decides, so a layer must be a real instance; a plain object with the same fields
  // would be drawn as text.
  if (layer instanceof LineLayer) {
    drawLineLayer(layer, context, rotationRad, scale);
  } else {
    drawTextLayer(layer, context, rotationRad, scale);
  }
}

export function drawLineLayer(
  layer: LineLayer,
  context: CanvasRenderingContext2D,
  rotationRad: number,
  scale: number,
): void {
  const { points, color, strokeWidth } = layer;
  context.save();
  applyView(context, layer, rotationRad, scale);
  context.fillStyle = color;
  context.strokeStyle = color;
  context.lineWidth = strokeWidth;
  // A filled dot at each point rounds the ends and joints, and makes a stroke of a single point
  // visible.
  points.forEach((point, index) => {
    context.beginPath();
    context.arc(point.x, point.y, strokeWidth / 2, 0, 2 * Math.PI);
    context.fill();
    if (index > 0) {
      context.beginPath();
      context.moveTo(points[index - 1].x, points[index - 1].y);
      context.lineTo(point.x, point.y);
      context.stroke();
    }
  });
  context.restore();
}

export function drawTextLayer(
  layer: TextLayer,
  context: CanvasRenderingContext2D,
  rotationRad: number,
  scale: number,
): void {
  const { lines, origin, dimension } = layer;
  const lineHeight = dimension.height / lines.length;
  context.save();
  applyView(context, layer, rotationRad, scale);
  context.textAlign = 'center';
  context.textBaseline = 'top';
  context.font = `${layer.fontWeight} ${layer.fontSize}px ${layer.fontFamily}`;
  context.fillStyle = layer.color;
  lines.forEach((line, index) =>
    context.fillText(line, origin.x, origin.y + (index - lines.length / 2) * lineHeight),
  );
  context.restore();
}

function applyView(
  context: CanvasRenderingContext2D,
  madeAt: PictureView,
  rotationRad: number,
  scale: number,
): void {
  // A layer made at -90° and shown at -90° is not turned at all; one made at scale 0.25 and drawn
  // at 1 grows by 4. `madeAt.scale` must not be 0.
  context.rotate(rotationRad - madeAt.rotationRad);
  context.scale(scale / madeAt.scale, scale / madeAt.scale);
}
