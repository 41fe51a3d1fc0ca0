import { inject, Service } from '@angular/core';
import { DateService } from '../../core/date/date.service';
import { type DateInput, dayjs } from '../../core/date/dayjs';
import type {
  DefectListView,
  DefectLog,
  DefectLogType,
  DefectReport,
  DefectTypeHistoryEntry,
} from './defect-records';
import { DefectTables } from './defect-tables';
import { handleDefectTypeIcon } from './defect-type-icon';

interface KindTexts {
  readonly statusDesc: string;
  readonly defectTypeValue: string;
  readonly defectTypeIcon: string;
}

/** A report in a list with its texts. It tells one time: how long ago it was reported, or when it came to its end. */
export interface DefectCard extends DefectListView, KindTexts {
  readonly publishDateTimeShow?: string;
  readonly completionShowTime?: string;
  readonly cancellationShowTime?: string;
  readonly closedShowTime?: string;
}

export interface DefectDetails extends DefectReport, KindTexts {
  readonly reportShowTime: string;
  readonly defectTypeEditHistoryTimeShow: string;
}

/** One row of a report's type history. */
export interface DefectTypeHistoryRow {
  readonly name: string;
  /** I18n key. */
  readonly actionType: string;
  readonly time: string;
  readonly title: string;
  readonly isUrgent: boolean;
  readonly icon: string;
}

/** Local time to the minute; empty without one. */
export const dayAndTime = (time: DateInput): string => (time ? dayjs(time).format('DD-MM-YYYY HH:mm') : '');

/**
 * Records with their texts, as of now and in the current language. To be asked by computed values, which then follow a
 * change of language; the records themselves stay as the server sent them.
 */
@Service()
export class DefectTexts {
  private readonly tables = inject(DefectTables);
  private readonly dates = inject(DateService);

  /** "5m ago"; from 7 days on the date. */
  ago(time: DateInput): string {
    return this.dates.ago(time);
  }

  formatDefectCardModel(report: DefectListView): DefectCard {
    const { status, reportTime, completedTime, cancelledTime, closedTime } = report;
    return {
      ...report,
      ...this.kindTexts(report),
      ...((status === 'N' || status === 'I') && { publishDateTimeShow: this.ago(reportTime) }),
      ...(status === 'CP' && { completionShowTime: dayAndTime(completedTime) }),
      ...(status === 'CA' && { cancellationShowTime: dayAndTime(cancelledTime) }),
      ...(status === 'CL' && { closedShowTime: dayAndTime(closedTime) }),
    };
  }

  /** Tells for every status how long ago it was reported. */
  formatOutstandingCard(report: DefectListView): DefectCard {
    return { ...report, ...this.kindTexts(report), publishDateTimeShow: this.ago(report.reportTime) };
  }

  detailsOf(report: DefectReport): DefectDetails {
    return {
      ...report,
      ...this.kindTexts(report),
      reportShowTime: dayAndTime(report.reportTime),
      defectTypeEditHistoryTimeShow: dayAndTime(report.defectTypeEditHistoryTime),
    };
  }

  /** What a log entry says: a cancelled duplicate has the text of that reason, without the gap for its number. */
  contentOf({ actionType, reason, content }: DefectLog): string {
    if (actionType !== 'CANCELLED' || reason !== 'D') return content ?? '';
    return this.tables.getResonValue('CANCELLED', 'D').replace('...', '');
  }

  typeHistoryOf(entries: readonly DefectTypeHistoryEntry[]): DefectTypeHistoryRow[] {
    return entries.map(({ userDisplayName, actionType, logDateTime, defectType }) => {
      const nearMiss = this.tables.getUrgentTypeValue(true, defectType);
      return {
        name: userDisplayName,
        actionType: actionType === 'REPORTED' ? 'DEFECT_REPORT.REPORTED' : 'DEFECT_REPORT.UPDATED',
        time: this.ago(logDateTime),
        title: nearMiss || this.tables.getUrgentTypeValue(false, defectType),
        isUrgent: !!nearMiss,
        icon: handleDefectTypeIcon(defectType),
      };
    });
  }

  private kindTexts({ status, urgent, defectType }: DefectListView | DefectReport): KindTexts {
    return {
      statusDesc: this.tables.getStatusDesc(status),
      defectTypeValue: this.tables.getUrgentTypeValue(urgent, defectType),
      defectTypeIcon: handleDefectTypeIcon(defectType),
    };
  }
}

/** The banner of a report that leads to the note of its last step. */
export interface ScrollNote {
  /** There is such a note. */
  readonly canScroll: boolean;
  /** A status code, or empty. */
  readonly colorClass: string;
  readonly actionType: DefectLogType | '';
  /** I18n key, or empty. */
  readonly text: string;
}

export const canShowScrollNote = (logs: readonly DefectLog[], action: DefectLogType): boolean =>
  logs.some(({ actionType }) => actionType === action);

export function handleScrollNote(status: string, logs: readonly DefectLog[]): ScrollNote {
  const note = (actionType: DefectLogType, text: string): ScrollNote => {
    return { canScroll: canShowScrollNote(logs, actionType), colorClass: status, actionType, text };
  };
  switch (status) {
    case 'CA':
      return note('CANCELLED', 'DEFECT_REPORT.VIEW_CANCELLATION_NOTE');
    case 'CP':
      return note('COMPLETED', 'DEFECT_REPORT.VIEW_COMPLETION_NOTE');
    case 'I':
      return canShowScrollNote(logs, 'REJECTED')
        ? note('REJECTED', 'DEFECT_REPORT.VIEW_REJECTION_NOTE')
        : note('APPROVED', 'DEFECT_REPORT.VIEW_APPROVER_NOTE');
    default:
      return { canScroll: false, colorClass: '', actionType: '', text: '' };
  }
}
