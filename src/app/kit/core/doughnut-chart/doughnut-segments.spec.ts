/*
 * Checks the arcs of the doughnut chart as numbers, read back from the strings that go into the
 * SVG.
 */
import { doughnutSegments } from './doughnut-segments';

const data = (...values: number[]) => values.map((value) => ({ label: '', color: 'red', value }));

/** Length and start angle of each segment, as they are drawn. */
const drawn = (...values: number[]) =>
  doughnutSegments(data(...values), 5, 10).map(({ dashPattern, rotation }) => [
    Number(parseFloat(dashPattern ?? '').toFixed(3)),
    Number(parseFloat(rotation?.slice('rotate('.length) ?? '').toFixed(3)),
  ]);

// A radius of 70 makes a perimeter of 439.823. For [3, 1], two gaps of 5 leave 429.823, and 3/4 of
// that is 322.367. Half a gap turns by 2.046 degrees, hence the start at -90 + 2.046 = -87.954.
describe('doughnut segments', () => {
  it.each([
    [
      'shares with half a gap at both ends',
      [3, 1],
      [
        [322.367, -87.954],
        [107.456, 180],
      ],
    ],
    ['a single item without a gap', [10], [[439.823, -90]]],
    [
      'nothing for zero, which still makes the gap apply',
      [5, 0],
      [
        [434.823, -87.954],
        [0, 272.046],
      ],
    ],
    [
      'nothing for a negative amount',
      [-5, 10, 30],
      [
        [0, -87.954],
        [107.456, -87.954],
        [322.367, 4.093],
      ],
    ],
  ])('draws %s', (_, values, expected) => {
    expect(drawn(...values)).toEqual(expected);
  });

  it('is one grey ring when there is no amount at all', () => {
    // Has neither dash pattern nor rotation, which is how the graph recognises the empty ring.
    const grey = [{ color: 'var(--tqui-doughnut-chart-empty-color, #ededed)' }];
    expect(doughnutSegments([], 5, 10)).toEqual(grey);
    expect(doughnutSegments(data(0, -3), 5, 10)).toEqual(grey);
  });
});
