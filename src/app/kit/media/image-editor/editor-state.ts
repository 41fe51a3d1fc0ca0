import { type PictureView, type Point, toLayerUnits } from './editor-geometry';
import { type LineLayer } from './line-layer';
import { TextLayer } from './text-layer';

/** What the user has added to the photo; the last layer lies on top. */
export interface EditorState {
  layers: (LineLayer | TextLayer)[];
  rotationRad: number;
}

export function cloneEditorState({ layers, rotationRad }: EditorState): EditorState {
  return { rotationRad, layers: layers.map((layer) => layer.clone()) };
}

/** The uppermost text under a point that is measured from the picture's centre. */
export function detectTopTextLayerAtPoint(
  layers: EditorState['layers'],
  point: Point,
  shown: PictureView,
): TextLayer | undefined {
  return layers
    .filter((layer) => layer instanceof TextLayer)
    .findLast((layer) => layer.dimension.getRect(layer.origin).contains(toLayerUnits(point, layer, shown)));
}
