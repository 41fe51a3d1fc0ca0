import { inject, Service } from '@angular/core';
import { catchError, defer, map, type Observable, of, switchMap, tap, throwError } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { InitDataService } from '../../core/pages/init-data.service';
import { type ApiError, isOutage } from '../../core/requests/api-error';
import { UserService } from '../../core/session/user.service';
import { CASE_STEPS, type CaseStep } from './case-steps';
import type { Conversion } from '../records/defect-bodies';
import type { DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';

export interface Change {
  readonly version: number;
}

interface Sent {
  /** As it was first sent, while nobody knows whether it has arrived. */
  readonly first?: Change;
  readonly entered?: readonly unknown[];
}

/**
 * The steps that a user has sent and that the server may not have yet; they outlive the page of the report. The server
 * takes a step only from who knows the report's newest version. One whose answer was lost is therefore refused the second
 * time if it had arrived, and then the report tells whose it was.
 */
@Service()
export class SentSteps {
  private readonly dialogs = inject(CustomDialogService);
  private readonly requests = inject(DefectReportService);
  private readonly user = inject(UserService);
  private readonly sent = new Map<string, Sent>();

  constructor() {
    inject(InitDataService).userLeft.subscribe(() => this.sent.clear());
  }

  /** Answers with nothing when an earlier try had arrived. */
  send<Body extends Change, T>(
    step: CaseStep,
    report: DefectReport,
    body: Body,
    request: (body: Body) => Observable<T>,
  ): Observable<T | undefined> {
    /** What was corrected since goes out as well, if the report still takes it. */
    const settle = (first: Change, { version, availableActions }: DefectReport) => {
      if (isSame(first, body)) return of(undefined);
      if (CASE_STEPS[step].isRepeatable && availableActions.includes('UPDATE'))
        return request({ ...body, version });
      this.tellOfFirst();
      return of(undefined);
    };
    return defer(() => {
      const first = this.sent.get(keyOf(step, report))?.first;
      if (first && this.isSettled(step, report)) return settle(first, report);
      this.update(step, report, { first: first ?? body });
      return request(body).pipe(
        catchError((failure: ApiError) => {
          if (!first || !CASE_STEPS[step].logged || isOutage(failure)) return throwError(() => failure);
          return this.requests
            .getDefectById(report.id)
            .pipe(
              switchMap((now) =>
                this.hasArrived(step, report, first, now).pipe(
                  switchMap((arrived) => (arrived ? settle(first, now) : throwError(() => failure))),
                ),
              ),
            );
        }),
      );
    }).pipe(
      tap({
        next: () => this.sent.delete(keyOf(step, report)),
        error: (failure: ApiError) => {
          if (!isOutage(failure)) this.update(step, report, { first: undefined });
        },
      }),
    );
  }

  /** Keeps what was entered for a step until the server has it. */
  keep(step: CaseStep, report: DefectReport, entered: readonly unknown[]): void {
    this.update(step, report, { entered });
  }

  entered(step: CaseStep, report: DefectReport): readonly unknown[] | undefined {
    if (this.isSettled(step, report)) this.sent.delete(keyOf(step, report));
    return this.sent.get(keyOf(step, report))?.entered;
  }

  /** The user has given it up. What was sent may have arrived all the same. */
  forget(step: CaseStep, report: DefectReport): void {
    this.update(step, report, { entered: undefined });
  }

  /** The answer was lost, but the report has come with the change since: with its new version it could be made twice. */
  private isSettled(step: CaseStep, report: DefectReport): boolean {
    const first = this.sent.get(keyOf(step, report))?.first;
    return (
      !!first && !!CASE_STEPS[step].isRepeatable && report.version > first.version && isAsSent(report, first)
    );
  }

  private update(step: CaseStep, report: DefectReport, change: Partial<Sent>): void {
    const key = keyOf(step, report);
    this.sent.set(key, { ...this.sent.get(key), ...change });
  }

  /** Whoever took the report to another stage stands in its log. Who may not read that can take the step for theirs. */
  private hasArrived(
    step: CaseStep,
    before: DefectReport,
    first: Change,
    now: DefectReport,
  ): Observable<boolean> {
    if (now.status === before.status) return of(isAsSent(now, first));
    const { logged = [] } = CASE_STEPS[step];
    const me = String(this.user.currentUserInfo.userId);
    return this.requests.getDefectLogsByDefectId(now.id).pipe(
      map((log) => {
        const [last] = log
          .filter(({ actionType }) => logged.includes(actionType))
          .toSorted((one, other) => Date.parse(other.createdDate) - Date.parse(one.createdDate));
        return String(last?.createdBy.userId) === me;
      }),
      catchError((failure: ApiError) => (isOutage(failure) ? throwError(() => failure) : of(true))),
    );
  }

  private tellOfFirst(): void {
    this.dialogs.show({
      header: { text: 'COMMON.ARRIVED_BEFORE' },
      content: { text: 'COMMON.ARRIVED_AS_FIRST_SENT' },
      defaultBtn: { text: 'COMMON.GOT_IT', onClick: () => this.dialogs.close() },
      dialogWidth: '75vw',
    });
  }
}

const keyOf = (step: CaseStep, { id }: DefectReport) => `${id} ${step}`;

const isSame = (...changes: readonly Change[]) => {
  const [one, other] = changes.map((change) => JSON.stringify({ ...change, version: 0 }));
  return one === other;
};

/** Whether the report holds what a change of its fields was to bring. */
function isAsSent(report: DefectReport, change: Change): boolean {
  const { defectType, buildingFloorId, locationDesc = '', followUpBy, assignedGroup, workOrder } = report;
  const held: Readonly<Record<string, unknown>> = {
    ...{ defectType, buildingFloorId, locationDesc, followUpBy, assignedGroupId: assignedGroup?.id },
    // What it was made for isn't told, only that there is one.
    tradeCode: workOrder && (change as Partial<Conversion>).tradeCode,
  };
  const wanted = Object.entries(change).filter(([field, value]) => field in held && value !== undefined);
  return !!wanted.length && wanted.every(([field, value]) => value === held[field]);
}
