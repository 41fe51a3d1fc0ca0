/*
 * Checks the line graph's coordinates in a small frame, whose bands of 28 px leave a plot of 244
 * by 104 px.
 */
import { drawSeries, type GraphFrame, isEmptySeries, xStep, yStep } from './line-graph-geometry';

const frame: GraphFrame = { width: 300, height: 160, top: 28, right: 28, bottom: 28, left: 28 };

describe('line graph geometry', () => {
  it('draws the line from edge to edge and closes the area on the baseline', () => {
    // Three points stand 244 / 2 = 122 px apart, at 28, 150 and 272. The value 50 lands at 104 /
    // 100 * 50 + 28 = 80.
    const { line, area } = drawSeries([0, 50, 100], xStep(3, frame), 100, frame);
    expect(line).toBe('28,132 150,80 272,28');
    expect(area).toBe('M28, 132L28,132 L150,80 L272,28L272, 132 Z');
  });

  it('leaves values beyond the axis where they fall', () => {
    // Nothing is clamped: 150 gives 1.04 * (100 - 150) + 28 = -24, above the element's top edge.
    expect(drawSeries([150, -50], xStep(2, frame), 100, frame).line).toBe('28,-24 272,184');
  });

  it('marks the points that have a hint, and only those', () => {
    const record = { value: 50, hint: 'Half' };
    expect(drawSeries([10, record], 61, 100, frame).hints).toEqual([
      { ...record, x: 89, y: 80, data: record },
    ]);
  });

  it.each([
    [0, 0, 0],
    [1, 0, 104],
    [5, 61, 20.8],
  ])('spaces %i labels by %f and %f px', (count, x, y) => {
    expect([xStep(count, frame), yStep(count, frame)]).toEqual([x, y]);
  });

  // A record counts as content even when its value is 0.
  it('takes only plain zeros for nothing', () => {
    expect(isEmptySeries([0, 0])).toBe(true);
    expect(isEmptySeries([0, { value: 0, hint: 'None in March' }])).toBe(false);
  });
});
