import { type Point, type Size } from './editor-geometry';

/** Above the picture, for the header bar. */
const HEADER_HEIGHT = 58;

/** One of the editor's two canvases. Drawing on it is in CSS pixels from the picture's centre. */
export class EditorSurface {
  private ratio = 1;

  constructor(
    private readonly canvas: HTMLCanvasElement,
    private readonly name: string,
  ) {}

  /** What the picture may fill; without height or width while the editor is hidden. */
  get drawArea(): Size {
    return {
      width: this.canvas.width / this.ratio,
      height: this.canvas.height / this.ratio - HEADER_HEIGHT,
    };
  }

  get center(): Point {
    const { width, height } = this.drawArea;
    return { x: Math.floor(width / 2), y: Math.floor(HEADER_HEIGHT + height / 2) };
  }

  get context(): CanvasRenderingContext2D | null {
    const context = this.canvas.getContext('2d');
    if (!context) console.error(`ImageEditorCanvas: Unexpected: ${this.name} has no 2d context.`);
    return context;
  }

  /** Gives the canvas device pixels for this CSS size, which empties it; false when it has them already. */
  resize({ width, height }: Size): boolean {
    this.ratio = Math.max(window.devicePixelRatio || 1, 1);
    this.canvas.style.width = `${width}px`;
    this.canvas.style.height = `${height}px`;
    const pixels = { width: Math.floor(width * this.ratio), height: Math.floor(height * this.ratio) };
    if (this.canvas.width === pixels.width && this.canvas.height === pixels.height) return false;
    Object.assign(this.canvas, pixels);
    return true;
  }

  /** An emptied context with its origin at the picture's centre. */
  clear(): CanvasRenderingContext2D | null {
    const { context, center, ratio } = this;
    context?.resetTransform();
    context?.clearRect(0, 0, this.canvas.width, this.canvas.height);
    context?.setTransform(ratio, 0, 0, ratio, center.x * ratio, center.y * ratio);
    return context;
  }

  /** Covers all but the picture's box. */
  drawFrame(context: CanvasRenderingContext2D, picture: Size, color: string): void {
    const { center, drawArea } = this;
    context.beginPath();
    context.rect(-center.x, -center.y, drawArea.width, drawArea.height + HEADER_HEIGHT);
    context.rect(-picture.width / 2, -picture.height / 2, picture.width, picture.height);
    context.fillStyle = color;
    context.fill('evenodd');
  }

  /** A point of the window, measured from the picture's centre as every layer is. */
  fromCenter({ x, y }: Point): Point {
    const { left, top } = this.canvas.getBoundingClientRect();
    return { x: x - left - this.center.x, y: y - top - this.center.y };
  }
}
