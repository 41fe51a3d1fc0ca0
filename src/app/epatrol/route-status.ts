/** A text as i18n key, and the style that goes with it. */
interface Badge {
  readonly text: string;
  readonly style: string;
}

const NOTHING: Badge = { text: '', style: '' };

const ROUTE: Readonly<Record<string, Badge>> = {
  IP: { text: 'DEFECT_REPORT.INPROGRESS_LABEL', style: 'inprogress' },
  C: { text: 'STARTPATROL.COMPLETED', style: 'completed' },
  CE: { text: 'STARTPATROL.COMPLETED_ERR', style: 'error' },
  IN: { text: 'STOCKTAKE.INACTIVE', style: 'inactive' },
  A: { text: 'OVERVIEW_HISTORY.ABORT', style: 'abort' },
};

/** How a patrol stands, or how it has ended. */
export const routeStatus = (completeStatus: string | undefined): Badge =>
  ROUTE[completeStatus || 'IP'] ?? NOTHING;
