import { drawLineLayer, drawTextLayer } from './draw-layer';
import { LineLayer } from './line-layer';
import { TextDimension, TextLayer } from './text-layer';

/** Notes where dots and lines of text land in the output's pixels, and how large. */
class Plotter {
  readonly dots: { x: number; y: number; diameter: number }[] = [];
  readonly texts: { text: string; x: number; y: number; fontSize: number }[] = [];
  lineWidth = 1;
  font = '';
  private turn = 0;
  private zoom = 1;

  /**
   * These calls are only swallowed. As `restore` does not bring back the turn or zoom, a plotter
   * is good for one layer.
   */
  save = vi.fn();
  restore = vi.fn();
  beginPath = vi.fn();
  fill = vi.fn();
  stroke = vi.fn();
  moveTo = vi.fn();
  lineTo = vi.fn();

  rotate(angle: number) {
    this.turn += angle;
  }
  scale(factor: number) {
    this.zoom *= factor;
  }
  arc(x: number, y: number, radius: number) {
    this.dots.push({ ...this.place(x, y), diameter: 2 * radius * this.zoom });
  }
  /**
   * The size is the second word of the font: '600 32px Open Sans' gives 32, then multiplied by the
   * zoom.
   */
  fillText(text: string, x: number, y: number) {
    this.texts.push({ text, ...this.place(x, y), fontSize: parseFloat(this.font.split(' ')[1]) * this.zoom });
  }

  /**
   * Rounding removes the tiny remainders that sine and cosine leave at quarter turns.
   */
  private place(x: number, y: number) {
    const [cos, sin] = [Math.cos(this.turn), Math.sin(this.turn)];
    return {
      x: Math.round((x * cos - y * sin) * this.zoom),
      y: Math.round((x * sin + y * cos) * this.zoom),
    };
  }
}

/**
 * A fresh plotter for each drawing, so no transform carries over.
 */
const plot = (draw: (context: CanvasRenderingContext2D) => void) => {
  const plotter = new Plotter();
  draw(plotter as unknown as CanvasRenderingContext2D);
  return plotter;
};
const quarter = Math.PI / 2;

describe('drawing a layer', () => {
  it.each([
    { turns: 0, x: 400, y: 40 },
    { turns: -1, x: 40, y: -400 },
    { turns: -2, x: -400, y: -40 },
    { turns: -3, x: -40, y: 400 },
  ])('exports a stroke in the photo’s own pixels after $turns quarter turns', ({ turns, x, y }) => {
    // Made at scale 0.25 and drawn at 1, everything grows fourfold: (100, 10) becomes (400, 40)
    // and the width 6 becomes 24. One turn of -90° then takes that point to (40, -400).
    const stroke = new LineLayer(0.25, [{ x: 100, y: 10 }], 'red', 6, new Date(), 0);
    const { dots } = plot((context) => drawLineLayer(stroke, context, turns * quarter, 1));
    expect(dots).toEqual([{ x, y, diameter: 24 }]);
  });

  it('leaves a stroke where the finger made it, on a picture that was already turned', () => {
    // The view is the same as when the stroke was made, so rotation and zoom cancel out.
    const stroke = new LineLayer(0.25, [{ x: 100, y: 10 }], 'red', 6, new Date(), -quarter);
    const { dots } = plot((context) => drawLineLayer(stroke, context, -quarter, 0.25));
    expect(dots).toEqual([{ x: 100, y: 10, diameter: 6 }]);
  });

  it('centres the lines of a text on its origin, and enlarges them for export', () => {
    // A height of 90 gives three lines of 30. Their tops lie 45 and 15 above and 15 below the
    // origin's y of 10, at -35, -5 and 25; going from scale 0.5 to 1 doubles these, and the font
    // size too.
    const text = new TextLayer(
      'one\ntwo\nthree',
      'white',
      32,
      600,
      'Open Sans',
      { x: 0, y: 10 },
      0,
      new Date(),
      0.5,
      new TextDimension(200, 90),
    );
    const { texts } = plot((context) => drawTextLayer(text, context, 0, 1));
    expect(texts).toEqual([
      { text: 'one', x: 0, y: -70, fontSize: 64 },
      { text: 'two', x: 0, y: -10, fontSize: 64 },
      { text: 'three', x: 0, y: 50, fontSize: 64 },
    ]);
  });
});
