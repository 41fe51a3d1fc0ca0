export interface DoughnutChartDatum {
  label: string;
  value: number;
  color: string;
  /** Shown at the pointer over the item's legend row. */
  hint?: string;
  percentage?: number | null;
}

export interface DoughnutSegment {
  color: string;
  dashPattern?: string;
  rotation?: string;
}

export const RADIUS = 70;
const PERIMETER = 2 * Math.PI * RADIUS;
const EMPTY: DoughnutSegment = { color: 'var(--tqui-doughnut-chart-empty-color, #ededed)' };

/** The ring clockwise from 12 o'clock; each segment has half a gap at both ends. Without any amount it's all grey. */
export function doughnutSegments(
  data: readonly DoughnutChartDatum[],
  gap: number,
  strokeWidth: number,
): DoughnutSegment[] {
  const values = data.map(({ value }) => Math.max(value, 0));
  const total = values.reduce((sum, value) => sum + value, 0);
  if (total === 0) return [EMPTY];

  const usedGap = data.length > 1 ? gap : 0;
  const halfGapAngle = (usedGap / PERIMETER) * 180;
  const available = PERIMETER - usedGap * values.filter((value) => value > 0).length;
  const centre = RADIUS + strokeWidth / 2;
  let angle = -90;
  return data.map(({ color }, index) => {
    const length = (values[index] / total) * available;
    const start = angle + halfGapAngle;
    if (length > 0) angle = start + halfGapAngle + (length / PERIMETER) * 360;
    return {
      color,
      dashPattern: `${length} ${PERIMETER - length}`,
      rotation: `rotate(${start}, ${centre}, ${centre})`,
    };
  });
}
