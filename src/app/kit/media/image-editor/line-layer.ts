import { type PictureView, type Point } from './editor-geometry';

/**
 * A free-hand stroke. Points and width are screen pixels from the picture's centre, as the picture stood when the
 * stroke was drawn; `scale` and `rotationRad` tell how it stood.
 */
export class LineLayer implements PictureView {
  constructor(
    readonly scale: number,
    readonly points: Point[],
    readonly color: string,
    readonly strokeWidth: number,
    readonly createdAt: Date,
    readonly rotationRad: number,
  ) {}

  clone(): LineLayer {
    return new LineLayer(
      this.scale,
      this.points.map((point) => ({ ...point })),
      this.color,
      this.strokeWidth,
      new Date(this.createdAt),
      this.rotationRad,
    );
  }
}
