import { Component, inject, signal } from '@angular/core';
import { onVisit } from '../../../core/pages/on-visit';
import type { PatrolDefect } from '../../patrol-data';
import { StartPatrolDefectReportService } from '../start-patrol-defect-report.service';
import { DefectCardsComponent } from './defect-cards.component';

/** What was reported on the patrol that has just ended: a tab of its summary. */
@Component({
  selector: 'app-patrol-detail-defect',
  imports: [DefectCardsComponent],
  template: '<app-defect-cards page="patrolDetail" [defects]="defects()" />',
})
export class PatrolDetailDefectComponent {
  private readonly reports = inject(StartPatrolDefectReportService);

  protected readonly defects = signal<readonly PatrolDefect[]>([]);

  constructor() {
    onVisit({
      // Not the whole address: that one's visits are the page's around this tab.
      address: 'startPatrol/patrolDetail',
      enter: async () => this.defects.set(await this.reports.getReportData('patrolDetail')),
    });
  }
}
