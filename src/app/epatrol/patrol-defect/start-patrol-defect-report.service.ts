import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { getLocalItem } from '../../core/settings/local-item';
import { EpatrolService } from '../epatrol.service';
import type { PatrolDefect, PatrolDefectForm, PatrolPhoto } from '../patrol-data';
import { PatrolStore } from '../patrol-store';
import { relativeAge } from './relative-age';
import { UnsavedReport } from './unsaved-report';

const emptyReport = (): PatrolDefectForm => ({
  uuid: '',
  reportTime: '',
  reportTimeForm: '',
  location: '',
  defectCategory: { value: 'DEFECT_TYPE_NON_SAFETY' },
  defectType: '',
  textarea: '',
  generalChooseName: '',
  imgDataList: [],
});

/** The defect report that a guard is writing, while they move between its pages, and what was reported before. */
@Service()
export class StartPatrolDefectReportService {
  private readonly patrols = inject(EpatrolService);
  private readonly store = inject(PatrolStore);
  private readonly unsaved = inject(UnsavedReport);
  private readonly translate = inject(TranslateService);

  reportDefectSubmit: PatrolDefectForm = emptyReport();
  /** The photos being worked on; the form hands them on with the report. */
  imgSrcList: readonly PatrolPhoto[] = [];

  initSubmit(): void {
    this.reportDefectSubmit = emptyReport();
  }

  /** Begins a new report with photos that would be lost if its form were left. */
  startWith(photos: readonly PatrolPhoto[]): void {
    this.initSubmit();
    this.imgSrcList = photos;
    this.unsaved.changed();
  }

  /** What the form begins with: the report as it was handed on, or else the defect that is to be changed. */
  async reportToWrite(isEdit: boolean): Promise<PatrolDefectForm> {
    if (isEdit && !this.reportDefectSubmit.siteId) {
      const position = Number(getLocalItem('patrolDefectDetail'));
      const defect = (await this.getReportData('defectReportList')).at(position - 1);
      if (position && defect) {
        this.imgSrcList = defect.imgDataList;
        this.reportDefectSubmit = defect;
      }
    }
    return this.reportDefectSubmit;
  }

  /** The defects of the running patrol, or with "patrolDetail" of the one that has just ended. */
  async getReportData(of: string): Promise<readonly PatrolDefect[]> {
    if (of === 'patrolDetail') return this.patrols.defectListData;
    const patrol = (await this.store.list('patroledRouteList')).at(-1);
    if (!patrol) return [];
    const defects = await this.store.list('defectList');
    return defects.filter(({ startId }) => startId === patrol.patrolUniqueIdentifier);
  }

  /** "5m ago" for a time that begins "DD-MM-YYYY HH:mm". */
  getRelativeTime(time: string): string {
    if (!time) return '';
    const { key, time: figure } = relativeAge(time, new Date());
    return this.translate.instant(key, { time: figure });
  }
}
