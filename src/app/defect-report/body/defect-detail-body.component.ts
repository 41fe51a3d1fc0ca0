import { Component, computed, inject, input, linkedSignal, output, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { UserService } from '../../core/session/user.service';
import { CaseAction } from '../steps/case-action';
import { textOf } from '../records/defect-kind';
import type { DefectLog, DefectLogType, DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { DefectTexts } from '../records/defect-texts';
import { LocationEditModalProxyComponent } from '../location-edit/location-edit-modal-proxy.component';
import type { Move } from '../location-edit/location-edit-modal.component';
import { NoteEditorComponent } from '../notes/note-editor.component';
import { NotesCardComponent } from '../notes/notes-card.component';
import { NO_CODES } from '../steps/opt-codes';
import { PassToComponent } from '../pass-to/pass-to.component';
import { GroupTeamComponent } from '../select-user/group-team.component';
import { DefectTypeModalProxyComponent } from '../type-edit/defect-type-modal-proxy.component';
import { AssigneeCardComponent } from './assignee-card.component';
import { BodySkeletonComponent } from './body-skeleton.component';
import { controlsOf } from './controls';
import { ConvertDialogComponent } from './convert-dialog.component';
import { LinkedOrderCardComponent } from './linked-order-card.component';
import { ReportCardComponent } from './report-card.component';
import { TypeHistoryComponent } from './type-history.component';

export interface BodyEvent {
  /** The report has changed, or another one is wanted; or those that say the same are. */
  readonly type: 'refreshDetail' | 'issueDefect';
  readonly data?: { readonly id: number };
}

/**
 * A report between the page's bar and its footer, with what can be changed in it. It loads nothing: after each change it
 * asks the page for the report as it is now. A page makes a new one for another report, so that nothing begun for one goes
 * on with the other.
 */
@Component({
  selector: 'app-detail',
  imports: [
    AssigneeCardComponent,
    BodySkeletonComponent,
    ConvertDialogComponent,
    DefectTypeModalProxyComponent,
    GroupTeamComponent,
    LinkedOrderCardComponent,
    LocationEditModalProxyComponent,
    NoteEditorComponent,
    NotesCardComponent,
    PassToComponent,
    ReportCardComponent,
    TypeHistoryComponent,
  ],
  templateUrl: './defect-detail-body.component.html',
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--space-3);
      padding: var(--space-3) var(--space-4);
    }
  `,
})
export class DefectDetailBodyComponent {
  private readonly requests = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly texts = inject(DefectTexts);
  private readonly user = inject(UserService);
  private readonly router = inject(Router);
  private readonly action = inject(CaseAction);
  private readonly noteEditor = viewChild(NoteEditorComponent);
  private readonly notes = viewChild(NotesCardComponent);
  private readonly passing = viewChild(PassToComponent);
  protected readonly typeModal = viewChild(DefectTypeModalProxyComponent);
  protected readonly locationModal = viewChild(LocationEditModalProxyComponent);

  readonly defectDetails = input<DefectReport>();
  /** It may have changed since, and is on its way as it is now. */
  readonly loading = input(true);
  /** False where a report is only shown. */
  readonly isEdit = input(true);
  readonly optCodes = input(NO_CODES);

  readonly onEventClick = output<BodyEvent>();

  /** The type that is being sent. */
  private readonly chosenType = linkedSignal<unknown, string | undefined>({
    source: this.defectDetails,
    computation: () => undefined,
  });
  protected readonly shown = computed(() => {
    const report = this.defectDetails();
    return report && this.texts.detailsOf({ ...report, defectType: this.chosenType() ?? report.defectType });
  });
  protected readonly controls = computed(() => {
    const report = this.defectDetails();
    const permissions = this.user.permissions;
    return report && controlsOf(report, { isEdit: this.isEdit(), optCodes: this.optCodes(), permissions });
  });

  /** While something is being sent, nothing else is begun; nor with a report that may have changed. */
  protected readonly isLocked = computed(() => this.loading() || this.action.busy());

  /** Without a note, for a new one. */
  updateNote(note?: DefectLog): void {
    if (!this.isLocked()) this.noteEditor()?.updateNote(note);
  }

  onScrollNote(action: DefectLogType): void {
    this.notes()?.onScrollNote(action);
  }

  protected passTo(): void {
    if (!this.isLocked()) this.passing()?.assignTo();
  }

  protected refresh(id?: number): void {
    this.onEventClick.emit({ type: 'refreshDetail', data: id === undefined ? undefined : { id } });
  }

  protected changeType(report: DefectReport, defectType: string): void {
    const { id, version, urgent } = report;
    this.chosenType.set(defectType);
    void this.action.take('type', report, {
      body: { version, urgent, defectType },
      request: (body) => this.requests.updateDefectType(id, body),
      done: () => {
        this.refresh();
        this.dialogs.showSnackbar(textOf(urgent, 'DEFECT_REPORT.UPDATED_DEFECT_DETAILS'));
      },
      failed: () => this.chosenType.set(undefined),
    });
  }

  /** A change of site has cancelled this report and made a new one there. */
  protected moved({ urgent }: DefectReport, move: Move): void {
    this.refresh();
    this.dialogs.showSnackbar(
      move === 'change'
        ? textOf(urgent, 'DEFECT_REPORT.DEFECT_REPORT_CANCEL')
        : 'DEFECT_REPORT.DEFECT_LOCATION_UPDATED',
    );
  }

  protected tellOfEmptyGroup(mayPass: boolean): void {
    this.dialogs.ask({
      header: { text: 'DEFECT_REPORT.NO_ACTIVE_USER_IN_THIS_GROUP' },
      content: {
        text: mayPass ? 'DEFECT_REPORT.EDIT_GROUP_OR_PASS_TO' : 'DEFECT_REPORT.ASK_OTHER_UPDATE',
      },
      primaryBtn: {
        text: mayPass ? 'DEFECT_REPORT.PASS_TO' : undefined,
        onClick: () => this.passTo(),
      },
      dialogWidth: '280px',
    });
  }

  protected toPatrol({ id, patrolId }: DefectReport): void {
    if (!patrolId) return;
    const queryParams = { id, patrolId };
    void this.router.navigate(['/admin/patrolRecordView/patrolDetailOnline'], { queryParams });
  }
}
