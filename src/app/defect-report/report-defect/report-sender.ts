import { inject, Service } from '@angular/core';
import { catchError, defaultIfEmpty, map, type Observable, of, switchMap, tap, throwError } from 'rxjs';
import { dayjs } from '../../core/date/dayjs';
import { type ApiError, isUnanswered } from '../../core/requests/api-error';
import { isExternalAddress } from '../../core/session/start-address';
import { succeeded } from '../case-action';
import type { DefectCreated, DefectCreateRequest } from '../defect-bodies';
import { DefectReportService } from '../defect-report.service';

type Created = DefectCreated['data'];

/**
 * Sends new reports. One whose answer was lost may have arrived all the same: before it is sent again it is looked for,
 * or it would stand there twice. Holders of the public link can't look, since they may read nothing.
 */
@Service({ autoProvided: false })
export class ReportSender {
  private readonly defects = inject(DefectReportService);
  private isAnswerLost = false;

  send(report: DefectCreateRequest, captcha?: string): Observable<Created> {
    const created = this.defects.createDefectReport(report, captcha).pipe(
      succeeded,
      map(({ data }) => data),
    );
    const isInDoubt = this.isAnswerLost && !isExternalAddress();
    const request = isInDoubt
      ? this.find(report).pipe(switchMap((arrived) => (arrived ? of(arrived) : created)))
      : created;
    return request.pipe(
      tap({
        next: () => (this.isAnswerLost = false),
        error: (failure: ApiError) => (this.isAnswerLost = isUnanswered(failure)),
      }),
    );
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
