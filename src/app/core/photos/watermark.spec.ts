import { watermarkLayout } from './watermark';

describe('watermarkLayout', () => {
  it('uses a third of the width as a rule', () => {
    const { fontSize, x, y } = watermarkLayout(1200, 900, 17);
    expect(fontSize).toBeCloseTo(47.06, 2);
    expect([x, y]).toEqual([1120, 860]);
  });

  it.each([
    [300, 400, (260 / 17) * 2],
    [301, 400, (301 / 3 / 17) * 2],
    [400, 1600, ((400 - 160 / 3) / 17) * 2],
  ])('fits a picture of %i × %i', (width, height, fontSize) =>
    expect(watermarkLayout(width, height, 17).fontSize).toBeCloseTo(fontSize, 6),
  );
});
