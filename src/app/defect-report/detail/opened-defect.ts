import { computed, inject, Service, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { answerOf } from '../../core/requests/answer-of';
import { type ApiError, isGone, isUnanswered } from '../../core/requests/api-error';
import { LatestRequest } from '../../core/requests/latest-request';
import { UserService } from '../../core/session/user.service';
import { CaseAction } from '../steps/case-action';
import type { DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { DefectSites } from '../places/defect-sites';
import { DefectTables } from '../records/defect-tables';
import { footerOf, mayReadLog } from './footer';

/** The report that a detail shows. */
@Service({ autoProvided: false })
export class OpenedDefect {
  private readonly action = inject(CaseAction);
  private readonly requests = inject(DefectReportService);
  private readonly sites = inject(DefectSites);
  private readonly tables = inject(DefectTables);
  private readonly user = inject(UserService);
  private readonly request = new LatestRequest();
  private readonly report = signal<DefectReport | undefined>(undefined);

  /** Of each report that was on screen, by its id; -1 for one that may have changed since. */
  readonly versions = new Map<number, number>();
  /** The reports that nobody can open any more. */
  readonly gone = new Set<number>();
  readonly id = signal(0);
  /** Undefined until it is there. While it is loaded again, it stays as it was; see `isLoading`. */
  readonly defectDetails = this.report.asReadonly();
  readonly isLoading = this.request.busy;
  readonly failure = this.request.failure;

  readonly footer = computed(() => {
    const report = this.report();
    if (!report || this.failure()) return undefined;
    const footer = footerOf(report, this.user.permissions);
    return footer.isEmpty ? undefined : footer;
  });
  readonly mayReadLog = computed(() => {
    const report = this.report();
    return !!report && mayReadLog(report, this.user.permissions);
  });

  constructor() {
    this.action.refused.pipe(takeUntilDestroyed()).subscribe(() => this.renew());
  }

  /** Whether the report has gone since it was opened. */
  async isGone(): Promise<boolean> {
    await this.load();
    return isGone(this.failure());
  }

  /** Another report takes the place of the one before at once. */
  async load(id = this.id()): Promise<void> {
    if (id !== this.id()) {
      this.report.set(undefined);
      this.action.drop();
    }
    this.id.set(id);
    this.loadTables();
    const request = this.requests.getDefectById(id, { handles10005: true });
    const report = await answerOf(this.request.ask(request)).catch((failure: ApiError) => {
      if (isGone(failure)) this.gone.add(id);
      // Without a network, nothing is known against what a list says.
      if (this.report() || !isUnanswered(failure)) this.versions.set(id, -1);
    });
    if (!report) return;
    this.show(report);
    // For the pickers and the log.
    this.sites.initAllSite(report.urgent).catch(() => undefined);
  }

  /** Quietly, under what the user has entered: the next try goes out with the newest version. */
  private async renew(): Promise<void> {
    const report = await answerOf(this.requests.getDefectById(this.id())).catch(() => undefined);
    if (report?.id === this.id()) this.show(report);
  }

  private show(report: DefectReport): void {
    this.report.set(report);
    this.versions.set(report.id, report.version);
  }

  /** What the report's texts are made of; they follow when it arrives. */
  private loadTables(): void {
    if (!this.sites.mo().length) this.sites.initAllSite().catch(() => undefined);
    if (this.tables.pmsStatusList().length) return;
    answerOf(this.requests.getAllCodeDescriptions('WorkOrderStatus'), []).then(
      (statuses) => this.tables.setPmsStatusList(statuses),
      () => undefined,
    );
  }
}
