/*
 * Checks the geometry functions with worked numbers, mostly at quarter turns. Anticlockwise is
 * negative, and y grows downwards as on a canvas. Results are rounded or compared approximately
 * where sine and cosine leave small remainders.
 */
import {
  fitPicture,
  type PictureView,
  rotatedSize,
  rotatePoint,
  toLayerUnits,
  turnAnticlockwise,
} from './editor-geometry';

const quarter = Math.PI / 2;

describe('editor geometry', () => {
  // Unturned, the width limits: 400 / 4000 = 0.1. Turned once, the box is 3000 by 4000 and the
  // height limits: 500 / 4000 = 0.125, which makes the width 375.
  it.each([
    { name: 'a photo too large for the area', picture: [4000, 3000], turns: 0, expected: [0.1, 400, 300] },
    { name: 'the same photo turned once', picture: [4000, 3000], turns: -1, expected: [0.125, 375, 500] },
    { name: 'a small picture, never enlarged', picture: [100, 50], turns: -3, expected: [1, 50, 100] },
    { name: 'a picture that has not loaded', picture: [0, 0], turns: 0, expected: [0, 0, 0] },
  ])('fits $name', ({ picture, turns, expected }) => {
    const fit = fitPicture(
      { width: picture[0], height: picture[1] },
      { width: 400, height: 500 },
      turns * quarter,
    );
    [fit.scale, fit.width, fit.height].forEach((value, i) => expect(value).toBeCloseTo(expected[i]));
  });

  // A canvas of height 0 less the 58 pixels of the header gives this negative height.
  it('shows nothing in an area without height, such as a hidden one', () => {
    expect(fitPicture({ width: 40, height: 30 }, { width: 300, height: -58 }, 0).scale).toBe(0);
  });

  // The zeros only count the turns; each step starts from the previous result, and the fourth
  // reaches -360°, which wraps to 0.
  it('comes back to the start after four quarter turns', () => {
    const rotations = [0, 0, 0, 0].reduce<number[]>(
      (turns) => [...turns, turnAnticlockwise(turns.at(-1) ?? 0, quarter)],
      [],
    );
    [-quarter, -2 * quarter, -3 * quarter, 0].forEach((value, i) => expect(rotations[i]).toBeCloseTo(value));
  });

  it('swaps width and height of a picture turned once', () => {
    const { width, height } = rotatedSize({ width: 4000, height: 3000 }, -quarter);
    expect([Math.round(width), Math.round(height)]).toEqual([3000, 4000]);
  });

  it('undoes a turn', () => {
    // A quarter turn clockwise on the screen takes right to down
    const { x, y } = rotatePoint({ x: 0, y: 5 }, quarter);
    expect(x).toBeCloseTo(5);
    expect(y).toBeCloseTo(0);
  });

  // Undoing the quarter turn takes (0, -10) to (10, 0); the ratio 0.5 / 0.25 then doubles it to
  // (20, 0).
  it('takes a movement on the screen back to the units a layer was made in', () => {
    const madeAt: PictureView = { rotationRad: 0, scale: 0.5 };
    const shown: PictureView = { rotationRad: -quarter, scale: 0.25 };
    // The picture's own right now points up
    const { x, y } = toLayerUnits({ x: 0, y: -10 }, madeAt, shown);
    expect(x).toBeCloseTo(20);
    expect(y).toBeCloseTo(0);
  });
});
