import { HeldText } from './held-text';
import { TextDimension, TextLayer } from './text-layer';

const font = '"Open Sans"';
const text = (rotationRad = 0, scale = 1) =>
  new TextLayer(
    'two\nlines',
    'red',
    32,
    600,
    font,
    { x: 0, y: 0 },
    rotationRad,
    new Date(),
    scale,
    new TextDimension(90, 80),
  );
const context = {
  save: vi.fn(),
  restore: vi.fn(),
  measureText: () => ({ width: 100, actualBoundingBoxAscent: 20, actualBoundingBoxDescent: 5 }),
} as unknown as CanvasRenderingContext2D;

describe('HeldText', () => {
  it('follows the finger on a picture that was turned and shrunk since', () => {
    const held = new HeldText(text(0, 0.5), 0, { x: 10, y: 10 });
    held.moveTo({ x: 10, y: 0 }, { rotationRad: -Math.PI / 2, scale: 0.25 });
    expect(held.layer.origin.x).toBeCloseTo(20);
    expect(held.layer.origin.y).toBeCloseTo(0);
  });

  it('grows by the spread of the fingers, shared among its lines, and stays where it is', () => {
    const original = text();
    const held = new HeldText(original, 0, { x: 0, y: 0 });
    held.pinch({ x: 0, y: 0 }, 100, context);
    held.pinch({ x: -30, y: 0 }, 140, context);
    expect(held.layer.fontSize).toBe(52);
    expect(held.layer.dimension.height).toBe(2 * (25 + 0.375 * 52));
    // The finger goes on from where the pinch left it
    held.moveTo({ x: -25, y: 0 }, { rotationRad: 0, scale: 1 });
    expect(held.layer.origin).toEqual({ x: 5, y: 0 });
    expect(original).toMatchObject({ fontSize: 32, origin: { x: 0, y: 0 } });
  });
});
