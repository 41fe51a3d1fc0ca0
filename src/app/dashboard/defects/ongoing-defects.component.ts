import { Component, computed, effect, inject, untracked } from '@angular/core';
import { Figure } from '../../core/figure/figure';
import { DefectReportService } from '../../defect-report/defect-report.service';
import type { DefectDashboard } from '../../defect-report/records/defect-statistics';
import { DefectTables } from '../../defect-report/records/defect-tables';
import { DoughnutChartComponent } from '../doughnut-card.component';
import { slice } from '../slice';
import { DefectStatisticsState } from './defect-statistics-state';

const STATUSES = { N: '#A75645', I: '#D29C04', CP: '#339749' };

/** The defects that still need somebody, by status. */
@Component({
  selector: 'app-ongoing-defects',
  imports: [DoughnutChartComponent],
  template: `
    <app-doughnut-chart
      showTitle="DEFECT_REPORT.ONGOING_DEFECTS"
      unit="DEFECT_REPORT.ONGOING_DEFECTS"
      [figure]="figure"
      [slices]="slices()"
      [total]="total()"
    />
  `,
})
export class OngoingDefectsComponent {
  private readonly requests = inject(DefectReportService);
  private readonly state = inject(DefectStatisticsState);
  private readonly tables = inject(DefectTables);

  protected readonly figure = new Figure<DefectDashboard>();
  private readonly counts = computed(() => this.figure.value()?.ongoingDefectStatusCountList ?? []);
  /** Of every status that the server counts as ongoing. */
  protected readonly total = computed(() => this.counts().reduce((sum, { count }) => sum + count, 0));
  protected readonly slices = computed(() =>
    Object.entries(STATUSES).map(([status, color]) => {
      const known = this.counts().find((each) => each.status === status);
      return slice(this.tables.getStatusDesc(status), color, known?.count);
    }),
  );

  constructor() {
    effect(() => {
      const selection = this.state.selection();
      untracked(() => this.figure.load(selection && this.requests.getDefectDashboard({ ...selection })));
    });
  }
}
