/** A value, or a value with a hint and something to do when it is tapped. */
export type LineGraphPoint = number | LineGraphRecord;

export interface LineGraphRecord {
  value: number;
  hint: string;
  onClick?: (event: Event, index: number) => void;
}

/** The graph's element and the bands around the plot area, in px. */
export interface GraphFrame {
  width: number;
  height: number;
  top: number;
  right: number;
  bottom: number;
  left: number;
}

export interface HintPoint extends LineGraphRecord {
  x: number;
  y: number;
  data: LineGraphRecord;
}

export interface SeriesDrawing {
  line: string;
  area: string;
  hints: HintPoint[];
}

const plotWidth = ({ width, left, right }: GraphFrame) => width - left - right;
const plotHeight = ({ height, top, bottom }: GraphFrame) => height - top - bottom;

/** The distance between neighbours when `count` things stand from the plot's left edge to its right edge. */
export const xStep = (count: number, frame: GraphFrame): number =>
  count < 2 ? 0 : plotWidth(frame) / (count - 1);

export const yStep = (count: number, frame: GraphFrame): number =>
  count === 0 ? 0 : plotHeight(frame) / count;

export const isEmptySeries = (points: readonly LineGraphPoint[]): boolean =>
  points.every((point) => point === 0);

export function drawSeries(
  points: readonly LineGraphPoint[],
  step: number,
  yMax: number,
  frame: GraphFrame,
): SeriesDrawing {
  const baseline = frame.height - frame.bottom;
  const placed = points.map((point, index) => {
    const value = typeof point === 'number' ? point : point.value;
    return {
      point,
      x: index * step + frame.left,
      y: (plotHeight(frame) / yMax) * (yMax - value) + frame.top,
    };
  });
  const outline = placed.map(({ x, y }) => `L${x},${y}`).join(' ');
  return {
    line: placed.map(({ x, y }) => `${x},${y}`).join(' '),
    area: `M${frame.left}, ${baseline}${outline}L${frame.width - frame.right}, ${baseline} Z`,
    hints: placed.flatMap(({ point, x, y }) =>
      typeof point === 'number' ? [] : [{ ...point, x, y, data: point }],
    ),
  };
}
