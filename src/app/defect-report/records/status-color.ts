import type { DefectStatus } from '../../core/settings/enumerations';

const COLORS: Readonly<Record<DefectStatus, string>> = {
  N: '#a75645',
  I: '#d29c04',
  CP: '#339749',
  CA: '#ba3d3e',
  CL: '#aaa8a4',
};

/** Of these two neither the colour as text nor white text on it could be read. */
const LIGHT_ONES: Partial<Record<DefectStatus, string>> = {
  I: 'var(--color-amber-deep)',
  CL: 'var(--color-ink-muted)',
};

/** The colour by which users know how far a report has come. */
export const statusColor = (status: DefectStatus): string => COLORS[status] ?? '#be904a';

/** The same as text on light ground. */
export const statusTextColor = (status: DefectStatus): string => LIGHT_ONES[status] ?? statusColor(status);

/** Whether text on this colour is dark. */
export const isLight = (status: DefectStatus): boolean => status in LIGHT_ONES;
