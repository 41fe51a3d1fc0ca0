import { Component, computed, inject, input, type OnInit, output, signal, viewChild } from '@angular/core';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { contentsOfPage } from '../../core/attachments/attachment-contents';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { whenSomethingIsGone } from '../../core/pages/open-records';
import { SendingComponent } from '../../core/pieces/sending.component';
import { NavbarIcon } from '../../core/settings/enumerations';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiTabModule } from '../../kit/media/tab-group/tqui-tab.module';
import { ApproveDefectComponent } from '../approve/approve-defect.component';
import { type BodyEvent, DefectDetailBodyComponent } from '../body/defect-detail-body.component';
import { CancelDefectComponent } from '../cancel/cancel-defect.component';
import { CaseAction } from '../steps/case-action';
import { CompleteDefectComponent } from '../complete/complete-defect.component';
import type { Approval, Cancellation, Completion, Rejection } from '../records/defect-bodies';
import { textOf } from '../records/defect-kind';
import { type DefectReport, reportNumber } from '../records/defect-records';
import { handleScrollNote, type ScrollNote } from '../records/defect-texts';
import { DefectLogComponent } from '../log/defect-log.component';
import { NO_CODES, optCodesOf } from '../steps/opt-codes';
import { RejectDefectComponent } from '../reject/reject-defect.component';
import { SimilarReportDefectComponent } from '../similar-reports/similar-report-defect.component';
import { statusColor } from '../records/status-color';
import { StatusComponent } from '../card/status.component';
import { ActionButtonComponent } from './action-button.component';
import type { FooterStep } from './footer';
import { FooterSteps } from './footer-steps';
import { OpenedDefect } from './opened-defect';

/** The user has left the detail. */
export interface LeftDetail {
  /** Of the reports that were on screen, by their ids: a list knows by them whether its cards are out of date. */
  readonly versions: ReadonlyMap<number, number>;
  /** Those that are there no longer. */
  readonly gone: ReadonlySet<number>;
  /** Until the server has answered what was still on its way. */
  readonly answer?: Promise<unknown>;
}

/** One report, from its approval to its end. The list shows it in its place. */
@Component({
  selector: 'app-defect-detail',
  imports: [
    ActionButtonComponent,
    ApproveDefectComponent,
    CancelDefectComponent,
    CompleteDefectComponent,
    DefectDetailBodyComponent,
    DefectLogComponent,
    ErrorPageComponent,
    IonHeader,
    NavbarComponent,
    RejectDefectComponent,
    SendingComponent,
    SimilarReportDefectComponent,
    StatusComponent,
    TquiSnackbarAboveDirective,
    TquiTabModule,
    TranslatePipe,
  ],
  providers: [contentsOfPage, CaseAction, FooterSteps, OpenedDefect],
  templateUrl: './defect-detail.component.html',
  styleUrl: './defect-detail.component.scss',
})
export class DefectDetailComponent implements OnInit {
  private readonly steps = inject(FooterSteps);

  private readonly approval = viewChild(ApproveDefectComponent);
  private readonly body = viewChild(DefectDetailBodyComponent);
  private readonly cancellation = viewChild(CancelDefectComponent);
  private readonly completion = viewChild(CompleteDefectComponent);
  private readonly rejection = viewChild(RejectDefectComponent);
  private readonly similarReports = viewChild(SimilarReportDefectComponent);

  readonly id = input.required<number>();
  readonly goBack = output<LeftDetail>();

  protected readonly action = inject(CaseAction);
  protected readonly opened = inject(OpenedDefect);
  protected readonly backIcon = NavbarIcon.Back;
  protected readonly tabIndex = signal(0);
  /** The log is for those who may read it, whatever was on screen before. */
  protected readonly tab = computed(() =>
    this.opened.defectDetails() && !this.opened.mayReadLog() ? 0 : this.tabIndex(),
  );

  protected readonly view = computed(() => {
    const report = this.opened.defectDetails();
    return (
      report && {
        title: textOf(report.urgent, 'DEFECT_REPORT.DEFECT'),
        number: reportNumber(report),
        color: statusColor(report.status),
      }
    );
  });
  /** Nothing can be done while something is being sent, nor with a report that may have changed. */
  protected readonly isLocked = computed(() => this.action.busy() || this.opened.isLoading());
  protected readonly optCodes = computed(() => {
    const report = this.opened.defectDetails();
    return report ? optCodesOf(report.urgent) : NO_CODES;
  });
  /** Leads to what was said at the report's last step. */
  protected readonly note = computed(() => {
    const report = this.opened.defectDetails();
    if (!report?.availableActions.includes('READ_LOG')) return undefined;
    const note = handleScrollNote(report.status, report.defectLogs ?? []);
    return note.canScroll ? note : undefined;
  });

  constructor() {
    whenSomethingIsGone(() => this.opened.isGone());
  }

  ngOnInit(): void {
    void this.opened.load(this.id());
  }

  /** Another report, or the same one as it is now. */
  async show(id?: number, tabIndex = this.tabIndex()): Promise<void> {
    this.tabIndex.set(tabIndex);
    await this.opened.load(id);
  }

  protected back(): void {
    const { id, versions, gone } = this.opened;
    const answer = this.action.answer();
    if (answer) versions.set(id(), -1);
    this.goBack.emit({ versions, gone, answer });
  }

  protected run(step: FooterStep, report: DefectReport): void {
    switch (step) {
      case 'approve':
        return this.approval()?.onPresent();
      case 'cancel':
        return this.cancellation()?.onPresent();
      case 'complete':
        return this.completion()?.onPresent();
      case 'reject':
        return this.rejection()?.openRejectModal();
      case 'close':
        return this.steps.close(report);
    }
  }

  protected addNote(): void {
    this.body()?.updateNote();
  }

  protected onEventClick({ type, data }: BodyEvent): void {
    if (type === 'issueDefect') this.similarReports()?.openModal();
    else void this.opened.load(data?.id);
  }

  /** Its note stands among the details. */
  protected onScrollNote({ actionType }: ScrollNote): void {
    this.tabIndex.set(0);
    if (actionType) this.body()?.onScrollNote(actionType);
  }

  protected approve(report: DefectReport, approval: Approval): void {
    this.steps.approve(report, approval, () => this.approval()?.present());
  }

  protected cancel(report: DefectReport, cancellation: Cancellation): void {
    this.steps.cancel(report, cancellation, () => this.cancellation()?.onPresent());
  }

  protected complete(report: DefectReport, completion: Completion): void {
    this.steps.complete(report, completion, () => this.completion()?.present());
  }

  protected reject(report: DefectReport, rejection: Rejection): void {
    this.steps.reject(report, rejection, () => this.rejection()?.present());
  }
}
