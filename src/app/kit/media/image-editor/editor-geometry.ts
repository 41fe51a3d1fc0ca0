export interface Point {
  x: number;
  y: number;
}

export interface Size {
  width: number;
  height: number;
}

/** How the picture stands on the screen: turned by `rotationRad`, at `scale` times its natural size. */
export interface PictureView {
  rotationRad: number;
  scale: number;
}

/** A picture fitted into an area: `scale` and the size of its turned box, both 0 when there is nothing to show. */
export interface PictureFit extends Size {
  scale: number;
}

export class EditorRect {
  constructor(
    readonly left: number,
    readonly top: number,
    readonly width: number,
    readonly height: number,
  ) {}

  contains({ x, y }: Point): boolean {
    return x >= this.left && x <= this.left + this.width && y >= this.top && y <= this.top + this.height;
  }
}

export function distanceBetween(a: Point, b: Point): number {
  return Math.hypot(a.x - b.x, a.y - b.y);
}

/** The vector before it was turned by `angle`. */
export function rotatePoint({ x, y }: Point, angle: number): Point {
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  return { x: x * cos + y * sin, y: y * cos - x * sin };
}

/** The box around a picture of this size once it is turned. */
export function rotatedSize({ width, height }: Size, rotationRad: number): Size {
  const cos = Math.abs(Math.cos(rotationRad));
  const sin = Math.abs(Math.sin(rotationRad));
  return { width: height * sin + width * cos, height: height * cos + width * sin };
}

/** Shrinks the turned picture into the area; a small picture is never enlarged. */
export function fitPicture(picture: Size, area: Size, rotationRad: number): PictureFit {
  if (!(picture.width && picture.height && area.width > 0 && area.height > 0)) {
    return { scale: 0, width: 0, height: 0 };
  }
  const turned = rotatedSize(picture, rotationRad);
  const scale = Math.min(area.height / turned.height, area.width / turned.width, 1);
  return { scale, width: turned.width * scale, height: turned.height * scale };
}

/** The rotation after one more anticlockwise turn, within one full circle. */
export function turnAnticlockwise(rotationRad: number, angle: number): number {
  const degrees = ((rotationRad - angle) * 180) / Math.PI;
  return ((degrees % 360) * Math.PI) / 180;
}

/** A vector on the screen in the units of a layer that was made while the picture stood as `madeAt`. */
export function toLayerUnits(vector: Point, madeAt: PictureView, shown: PictureView): Point {
  const { x, y } = rotatePoint(vector, shown.rotationRad - madeAt.rotationRad);
  const ratio = madeAt.scale / shown.scale;
  return { x: x * ratio, y: y * ratio };
}
