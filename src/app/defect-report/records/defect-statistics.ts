import type { DefectStatus } from '../../core/settings/enumerations';

export interface DefectDashboard {
  readonly ongoingDefectStatusCountList:
    readonly { readonly status: DefectStatus; readonly count: number }[] | null;
}

export interface DefectTypeCount {
  readonly defectType: string;
  readonly count: number;
}

export interface DefectOverview {
  readonly reportedDefectCount: number;
  readonly cancelledDefectCount: number;
  readonly closedDefectCount: number;
  /** In minutes, as the next one. */
  readonly avgResponseTime: number;
  readonly avgCloseTime: number;
}

export interface DefectDateCounts {
  readonly defectType: string;
  readonly defectDateCounts: readonly { readonly date: string; readonly count: number }[] | null;
}
