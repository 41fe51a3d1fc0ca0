import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { CaseAction, succeeded } from '../steps/case-action';
import type { Approval, Cancellation, Completion, Rejection } from '../records/defect-bodies';
import { textOf } from '../records/defect-kind';
import { type DefectReport, hasOpenOrder, reportNumber } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import type { FooterStep } from './footer';
import { OpenedDefect } from './opened-defect';

/**
 * Takes the report on screen a step further, loads it anew and tells of it. `again` brings back what was entered for a
 * step that has failed.
 */
@Service({ autoProvided: false })
export class FooterSteps {
  private readonly action = inject(CaseAction);
  private readonly dialogs = inject(CustomDialogService);
  private readonly opened = inject(OpenedDefect);
  private readonly requests = inject(DefectReportService);
  private readonly translate = inject(TranslateService);

  approve(report: DefectReport, approval: Approval, again: () => unknown): void {
    const { id, urgent } = report;
    const told = textOf(urgent, 'DEFECT_REPORT.DEFECT_APPROVED');
    this.send('approve', report, approval, (body) => this.requests.approveDefect(id, body), told, again);
  }

  cancel(report: DefectReport, cancellation: Cancellation, again: () => unknown): void {
    const { id, urgent } = report;
    const told = textOf(urgent, 'DEFECT_REPORT.DEFECT_REPORT_CANCEL');
    this.send('cancel', report, cancellation, (body) => this.requests.cancelDefect(id, body), told, again);
  }

  complete(report: DefectReport, completion: Completion, again: () => unknown): void {
    const { id, urgent } = report;
    const told = textOf(urgent, 'DEFECT_REPORT.DEDECT_COMPLETED');
    this.send('complete', report, completion, (body) => this.requests.completeDefect(id, body), told, again);
  }

  reject(report: DefectReport, rejection: Rejection, again: () => unknown): void {
    const request = (body: Rejection) => this.requests.rejectDefect(report.id, body).pipe(succeeded);
    this.send('reject', report, rejection, request, 'DEFECT_REPORT.REJECT_COMPLETION_REJECTED', again);
  }

  /** Asks first, and once more while the report's work order is open. */
  close(report: DefectReport): void {
    const { id, urgent, version } = report;
    const close = () => {
      const told = textOf(urgent, 'DEFECT_REPORT.DEFECT_CLOSED');
      const request = () => this.requests.closeDefect(id, version).pipe(succeeded);
      this.send('close', report, { version }, request, told);
    };
    const params = { no: reportNumber(report), code: reportNumber(report) };
    const text = (key: string): string => this.translate.instant(textOf(urgent, key), params);
    const askOfOrder = () =>
      this.dialogs.ask({
        header: { text: text('DEFECT_REPORT.DEFECT_CLOSE_CONFIRM_TIPS') },
        content: { text: 'DEFECT_REPORT.DEFECT_CLOSE_CONFIRM_CONTENT' },
        primaryBtn: { class: 'bg-red', onClick: close },
      });
    this.dialogs.ask({
      content: { text: text('DEFECT_REPORT.CONFIRM_TO_CLOSE') },
      primaryBtn: { class: 'bg-orange', onClick: hasOpenOrder(report) ? askOfOrder : close },
    });
  }

  private send<Body extends { readonly version: number }>(
    step: FooterStep,
    report: DefectReport,
    body: Body,
    request: (body: Body) => Observable<unknown>,
    told: string,
    again?: () => unknown,
  ): void {
    const done = () => this.reloadAndTell(told);
    void this.action.take(step, report, { body, request, done, failed: again });
  }

  private async reloadAndTell(key: string): Promise<void> {
    await this.opened.load();
    this.dialogs.showSnackbar(key);
  }
}
