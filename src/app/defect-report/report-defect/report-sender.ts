import { inject, Service } from '@angular/core';
import { catchError, defaultIfEmpty, map, type Observable, of, throwError } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { type ApiError, isUnanswered } from '../../core/requests/api-error';
import { type Arrival, SentOnce } from '../../core/requests/sent-once';
import { isExternalAddress } from '../../core/session/start-address';
import { succeeded } from '../steps/case-action';
import type { DefectCreated, DefectCreateRequest } from '../records/defect-bodies';
import { DefectReportService } from '../defect-report.service';

export type Created = DefectCreated['data'];

/** Sends new reports. Holders of the public link can't look for one whose answer was lost, since they may read nothing. */
@Service({ autoProvided: false })
export class ReportSender {
  private readonly defects = inject(DefectReportService);
  private captcha?: string;
  private readonly reports = new SentOnce<DefectCreateRequest, Created>(
    (report) =>
      this.defects.createDefectReport(report, this.captcha).pipe(
        succeeded,
        map(({ data }) => data),
      ),
    (first) => (isExternalAddress() ? of(undefined) : this.find(first)),
  );

  send(report: DefectCreateRequest, captcha?: string): Observable<Arrival<Created>> {
    this.captcha = captcha;
    return this.reports.send(report);
  }

  /** The next report is another one. */
  forget(): void {
    this.reports.forget();
  }

  private find({ urgent, defectType, defectDesc, reportTime }: DefectCreateRequest) {
    const query = {
      urgent,
      defectTypes: [defectType],
      order: 'desc',
      sortBy: 'reportTime',
      lastRecordDate: reportTime,
    };
    return this.defects.getDefectListForApp(query, { background: true }).pipe(
      map(({ defectListViews }): Created | undefined =>
        defectListViews.content.find(
          (each) => each.defectDesc === defectDesc && dayjs(each.reportTime).isSame(reportTime),
        ),
      ),
      // Who may report need not be allowed to read.
      catchError((failure: ApiError) => (isUnanswered(failure) ? throwError(() => failure) : of(undefined))),
      defaultIfEmpty(undefined),
    );
  }
}
