import { inject, Service, signal } from '@angular/core';
import { answerOf } from '../../core/requests/answer-of';
import { moduleTypeOf } from '../records/defect-kind';
import { type SiteOption, siteOption, withBuildings } from './defect-places';
import { DefectReportService } from '../defect-report.service';

/** The sites that the defect screens share, as they were last loaded. */
@Service()
export class DefectSites {
  private readonly requests = inject(DefectReportService);

  /** Every site: whoever reports belongs to one, and every report to that of its building. */
  readonly mo = signal<readonly SiteOption[]>([]);
  /** Those at which the kind of defect that is open can be found. */
  readonly creatSiteByUrgent = signal<readonly SiteOption[]>([]);

  /** For a kind of report, or without one for all. */
  async initAllSite(urgent?: boolean): Promise<void> {
    const moduleType = moduleTypeOf(urgent ?? true);
    const query = { moduleType, activeBuilding: true, activeSite: true };
    const sites = await answerOf(this.requests.getAllSites(query));
    if (!sites) return;
    if (urgent === undefined) this.mo.set(sites.map(siteOption));
    else this.creatSiteByUrgent.set(withBuildings(sites, urgent).map(siteOption));
  }

  /** How users know the office of a reporter. */
  siteCodeOf(siteId: number): string {
    return this.mo().find(({ value }) => value === siteId)?.siteCode ?? '';
  }
}
