import type { DefectStatus } from '../core/settings/enumerations';

const COLORS: Readonly<Record<DefectStatus, string>> = {
  N: '#a75645',
  I: '#d29c04',
  CP: '#339749',
  CA: '#ba3d3e',
  CL: '#aaa8a4',
};

/** The colour by which users know how far a report has come. */
export const statusColor = (status: DefectStatus): string => COLORS[status] ?? '#be904a';
