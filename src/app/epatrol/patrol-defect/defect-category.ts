import { kindOf, typeTables } from '../../defect-report/records/defect-kind';
import type { PatrolDefectForm } from '../patrol-data';

type Categorized = Pick<PatrolDefectForm, 'defectCategory'>;

/** Any other defect is a general one. */
export const isNearMiss = ({ defectCategory }: Categorized): boolean =>
  defectCategory.value === 'DEFECT_TYPE_SAFETY';

/** The code table with the types that a defect can have at its site. */
export const typeTableOf = (defect: Categorized & Pick<PatrolDefectForm, 'siteId'>): string =>
  typeTables[kindOf(isNearMiss(defect), defect.siteId?.city === 'HK' ? 'HK' : 'PRC')];
