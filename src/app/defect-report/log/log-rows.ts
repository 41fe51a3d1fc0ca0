import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { logSentence } from '../../core/language/log-sentence';
import { UserService } from '../../core/session/user.service';
import {
  type DefectAttachment,
  type DefectLog,
  type DefectLogType,
  type DefectReport,
  duplicateOf,
} from '../records/defect-records';
import { DefectSites } from '../places/defect-sites';
import { DefectTables } from '../records/defect-tables';
import { dayAndTime, DefectTexts } from '../records/defect-texts';
import { handleDefectTypeIcon } from '../records/defect-type-icon';

const CLAY = '#a75645';
const STONE = '#968c75';
const GREEN = '#339749';
const RED = '#ba3d3e';
const GREY = '#aaa8a4';

/** The badge of each action: a picture under assets/icon/log and its colour. */
const BADGES: Readonly<Record<DefectLogType, readonly [picture: string, color: string]>> = {
  REPORTED: ['report', CLAY],
  DEFECT_TYPE: ['edit', CLAY],
  NEW: ['edit', CLAY],
  APPROVED: ['vector', CLAY],
  PASS_TO: ['pass', STONE],
  ASSIGN_TO: ['pass', STONE],
  LOCATION_UPDATED: ['edit', STONE],
  COMPLETED: ['check', GREEN],
  REJECTED: ['close', RED],
  CANCELLED: ['cancel', GREY],
  CLOSED: ['done_all', GREY],
  CANCELLED_FOR_LOCATION_UPDATED: ['cancel', GREY],
};

type Shown = Pick<DefectReport, 'urgent' | 'buildingFloor'>;

export interface LogRow {
  readonly id: number;
  readonly timestamp: string;
  readonly iconUrl: string;
  readonly color: string;
  readonly sentence: string;
  /** What there is to say beyond that. */
  readonly message: string;
  /** Of the type that was reported. */
  readonly icon?: string;
  /** The report that this one repeats. */
  readonly duplicate?: { readonly id: number; readonly number: string };
  readonly attachments: readonly DefectAttachment[];
}

/** The log of a report in the words of whoever reads it. To be asked by computed values, like `DefectTexts`. */
@Service()
export class LogRows {
  private readonly sites = inject(DefectSites);
  private readonly tables = inject(DefectTables);
  private readonly texts = inject(DefectTexts);
  private readonly translate = inject(TranslateService);
  private readonly user = inject(UserService);

  rowOf(entry: DefectLog, report: Shown): LogRow {
    const { id, actionType, createdDate } = entry;
    const [picture, color] = BADGES[actionType] ?? ['', CLAY];
    const key = `DEFECT_REPORT.LOG_${actionType}`;
    return {
      id,
      timestamp: dayAndTime(createdDate),
      iconUrl: picture && `assets/icon/log/${picture}.svg`,
      color,
      sentence: logSentence(
        this.translate,
        actionType === 'REPORTED' && !report.urgent ? `${key}_GENERAL` : key,
        this.peopleOf(entry),
      ),
      message: this.messageOf(entry, report),
      icon:
        actionType === 'REPORTED' && !entry.content
          ? handleDefectTypeIcon(entry.defectType ?? '')
          : undefined,
      duplicate: duplicateOf(entry),
      attachments: entry.defectAttachments ?? [],
    };
  }

  /** Who has acted, and who got the report by it. */
  private peopleOf({ createdBy, userDisplayName, userId, user, assignedGroup }: DefectLog) {
    const me = Number(this.user.currentUserInfo.userId);
    const you: string = this.translate.instant('DEFECT_REPORT.YOU');
    return {
      user: createdBy?.userId === me ? you : userDisplayName || 'PMS User',
      assignee: userId === me ? you : user?.displayName || assignedGroup?.name || '',
    };
  }

  private messageOf(entry: DefectLog, { buildingFloor }: Shown): string {
    const { actionType, content, reason, defectType = '' } = entry;
    if (content) return content;
    if (actionType === 'REPORTED') {
      return (
        this.tables.getUrgentTypeValue(true, defectType) || this.tables.getUrgentTypeValue(false, defectType)
      );
    }
    if (actionType === 'CANCELLED_FOR_LOCATION_UPDATED') {
      const site = this.siteName(buildingFloor.building.siteCode);
      const new_site = this.siteName(entry.buildingFloor?.building.siteCode);
      return this.translate.instant('DEFECT_REPORT.LOCATION_UPDATED_MESSAGE', { site, new_site });
    }
    if (!reason) return '';
    if (actionType === 'CANCELLED' && reason === 'D') return this.texts.contentOf(entry);
    const isCode = actionType === 'CANCELLED' || actionType === 'COMPLETED';
    return isCode ? this.tables.getResonValue(actionType, reason) : reason;
  }

  private siteName(code?: string): string {
    return this.sites.creatSiteByUrgent().find(({ siteCode }) => siteCode === code)?.label ?? '';
  }
}
