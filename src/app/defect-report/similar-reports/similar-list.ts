import { inject, Service, signal } from '@angular/core';
import { answerOf } from '../../core/requests/answer-of';
import { LatestRequest } from '../../core/requests/latest-request';
import type { DefectListView } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';

/**
 * The reports that tell of the same thing as one. The sheet with `app-similar-list` provides and loads it: what was found
 * stays while the list is out of sight.
 */
@Service({ autoProvided: false })
export class SimilarList {
  private readonly requests = inject(DefectReportService);
  private readonly found = signal<readonly DefectListView[]>([]);
  private defectId = 0;

  readonly request = new LatestRequest();
  readonly reports = this.found.asReadonly();

  async load(defectId = this.defectId): Promise<void> {
    this.defectId = defectId;
    const request = this.request.ask(this.requests.getDuplicatedDefects(defectId));
    // `failure` tells why there are none.
    const reports = await answerOf(request).catch(() => undefined);
    if (reports) this.found.set(reports);
  }
}
