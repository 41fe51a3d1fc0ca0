import type { DefectStatus } from '../core/settings/enumerations';

const COLORS: Readonly<Record<DefectStatus, string>> = {
  N: '#a75645',
  I: '#d29c04',
  CP: '#339749',
  CA: '#ba3d3e',
  CL: '#aaa8a4',
};

/** For text on light ground, and under white text. */
const DEEP_COLORS: Partial<Record<DefectStatus, string>> = {
  I: 'var(--color-amber-deep)',
  CP: 'var(--color-green-deep)',
  CL: 'var(--color-ink-muted)',
};

/** The colour by which users know how far a report has come. */
export const statusColor = (status: DefectStatus): string => COLORS[status] ?? '#be904a';

/** The same colour where it is to be read. */
export const statusTextColor = (status: DefectStatus): string => DEEP_COLORS[status] ?? statusColor(status);
