import { type Point, type PictureView, toLayerUnits } from './editor-geometry';
import { TextLayer } from './text-layer';

const MIN_FONT_SIZE = 8;

/** A text block under the finger: a copy, moved and resized until it is put down. */
export class HeldText {
  readonly layer: TextLayer;
  private pinchStart?: { spread: number; fontSize: number };

  constructor(
    original: TextLayer,
    readonly layerIndex: number,
    private lastPoint: Point,
  ) {
    this.layer = original.clone();
  }

  moveTo(point: Point, shown: PictureView): void {
    const step = { x: point.x - this.lastPoint.x, y: point.y - this.lastPoint.y };
    const { x, y } = toLayerUnits(step, this.layer, shown);
    const { origin } = this.layer;
    this.layer.origin = { x: origin.x + x, y: origin.y + y };
    this.lastPoint = point;
    this.pinchStart = undefined;
  }

  /** The whole block grows by as many pixels as the fingers move apart; it stays where it is. */
  pinch(point: Point, spread: number, context: CanvasRenderingContext2D): void {
    const { text, lines, fontWeight, fontFamily, fontSize } = this.layer;
    this.pinchStart ??= { spread, fontSize };
    const grown = this.pinchStart.fontSize + (spread - this.pinchStart.spread) / lines.length;
    this.layer.fontSize = Math.max(grown, MIN_FONT_SIZE);
    this.layer.dimension = TextLayer.measure(text, fontWeight, this.layer.fontSize, fontFamily, context);
    this.lastPoint = point;
  }
}
