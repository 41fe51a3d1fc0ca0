import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { Observable } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { CaseAction, succeeded } from '../case-action';
import type { Approval, Cancellation, Completion, Rejection } from '../defect-bodies';
import { textOf } from '../defect-kind';
import { type DefectReport, hasOpenOrder, reportNumber } from '../defect-records';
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

  approve({ id, urgent }: DefectReport, approval: Approval, again: () => unknown): void {
    const told = textOf(urgent, 'DEFECT_REPORT.DEFECT_APPROVED');
    this.send('approve', this.requests.approveDefect(id, approval), told, again);
  }

  cancel({ id, urgent }: DefectReport, cancellation: Cancellation, again: () => unknown): void {
    const told = textOf(urgent, 'DEFECT_REPORT.DEFECT_REPORT_CANCEL');
    this.send('cancel', this.requests.cancelDefect(id, cancellation), told, again);
  }

  complete({ id, urgent }: DefectReport, completion: Completion, again: () => unknown): void {
    const told = textOf(urgent, 'DEFECT_REPORT.DEDECT_COMPLETED');
    this.send('complete', this.requests.completeDefect(id, completion), told, again);
  }

  reject({ id }: DefectReport, rejection: Rejection, again: () => unknown): void {
    const request = this.requests.rejectDefect(id, rejection).pipe(succeeded);
    this.send('reject', request, 'DEFECT_REPORT.REJECT_COMPLETION_REJECTED', again);
  }

  /** Asks first, and once more while the report's work order is open. */
  close(report: DefectReport): void {
    const { id, urgent, version } = report;
    const close = () => {
      const told = textOf(urgent, 'DEFECT_REPORT.DEFECT_CLOSED');
      this.send('close', this.requests.closeDefect(id, version).pipe(succeeded), told);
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

  private send<T>(step: FooterStep, request: Observable<T>, told: string, again?: () => unknown): void {
    void this.action.run(request, { step, done: () => this.reloadAndTell(told), failed: again });
  }

  private async reloadAndTell(key: string): Promise<void> {
    await this.opened.load();
    this.dialogs.showSnackbar(key);
  }
}
