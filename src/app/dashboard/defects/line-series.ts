import type { DefectDateCounts } from '../../defect-report/records/defect-statistics';
import { countsOver, type DateSpan } from '../date-count-series';
import { type Category, kindOfCategory, lookOf } from './categories';

/** A line of the chart: one count for each day, or for each month of a quarter. */
export interface LineSeries {
  readonly type: Category;
  readonly color: string;
  readonly data: readonly number[];
}

/** What the server names no category for belongs to the one on show. */
export const lineSeries = (
  answer: readonly DefectDateCounts[],
  shown: Category,
  span: DateSpan,
): LineSeries[] =>
  answer.map(({ defectType, defectDateCounts }) => {
    const type = defectType in kindOfCategory ? (defectType as Category) : shown;
    return { type, color: lookOf(type).color, data: countsOver(defectDateCounts ?? [], span) };
  });
