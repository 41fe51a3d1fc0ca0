import { inject, Service, signal } from '@angular/core';
import { answerOf } from '../core/requests/answer-of';
import { moduleTypeOf } from './defect-kind';
import { type DefectSite, type SiteOption, siteOption, withBuildings } from './defect-places';
import { DefectReportService } from './defect-report.service';

/** The sites that the defect screens share, as they were last loaded. */
@Service()
export class DefectSites {
  private readonly requests = inject(DefectReportService);

  /** Every site: whoever reports belongs to one. */
  readonly mo = signal<readonly SiteOption[]>([]);
  /** Those at which something can be found. */
  readonly creatSite = signal<readonly SiteOption[]>([]);
  /** The same two for the kind of report that is open. */
  readonly moByUrgent = signal<readonly SiteOption[]>([]);
  readonly creatSiteByUrgent = signal<readonly SiteOption[]>([]);

  setSites(sites: readonly DefectSite[]): void {
    this.mo.set(sites.map(siteOption));
    this.creatSite.set(withBuildings(sites).map(siteOption));
  }

  /** For a kind of report, or without one for all. */
  async initAllSite(urgent?: boolean): Promise<void> {
    const moduleType = moduleTypeOf(urgent ?? true);
    const query = { moduleType, activeBuilding: true, activeSite: true };
    const sites = await answerOf(this.requests.getAllSites(query));
    if (!sites) return;
    if (urgent === undefined) return this.setSites(sites);
    this.moByUrgent.set(sites.map(siteOption));
    this.creatSiteByUrgent.set(withBuildings(sites).map(siteOption));
  }

  /** How users know the office of a reporter. */
  siteCodeOf(siteId: number): string {
    return this.mo().find(({ value }) => value === siteId)?.siteCode ?? '';
  }
}
