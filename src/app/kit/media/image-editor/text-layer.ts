import { EditorRect, type PictureView, type Point } from './editor-geometry';

export class TextDimension {
  constructor(
    readonly width: number,
    readonly height: number,
  ) {}

  clone(): TextDimension {
    return new TextDimension(this.width, this.height);
  }

  /** The box of the text block centred on `origin`. */
  getRect(origin: Point): EditorRect {
    return new EditorRect(origin.x - this.width / 2, origin.y - this.height / 2, this.width, this.height);
  }
}

/** A block of text. Its units are those of a stroke: the screen's pixels at `scale` and `rotationRad`. */
export class TextLayer implements PictureView {
  constructor(
    readonly text: string,
    readonly color: string,
    public fontSize: number,
    readonly fontWeight: number,
    readonly fontFamily: string,
    public origin: Point,
    readonly rotationRad: number,
    readonly createdAt: Date,
    readonly scale: number,
    public dimension: TextDimension,
  ) {}

  get lines(): string[] {
    return this.text.split('\n');
  }

  clone(): TextLayer {
    return new TextLayer(
      this.text,
      this.color,
      this.fontSize,
      this.fontWeight,
      this.fontFamily,
      { ...this.origin },
      this.rotationRad,
      new Date(this.createdAt),
      this.scale,
      this.dimension.clone(),
    );
  }

  /** Measured as one run: a text of several lines is as wide as its lines side by side, which makes it easy to grab. */
  static measure(
    text: string,
    fontWeight: number,
    fontSize: number,
    fontFamily: string,
    context: CanvasRenderingContext2D,
  ): TextDimension {
    context.save();
    context.font = `${fontWeight} ${fontSize}px ${fontFamily}`;
    context.textAlign = 'center';
    context.textBaseline = 'middle';
    const { width, actualBoundingBoxAscent, actualBoundingBoxDescent } = context.measureText(text);
    context.restore();
    const lineHeight = actualBoundingBoxAscent + actualBoundingBoxDescent + 0.375 * fontSize;
    return new TextDimension(width, text.split('\n').length * lineHeight);
  }
}
