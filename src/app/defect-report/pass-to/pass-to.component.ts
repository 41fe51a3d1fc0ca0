import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { assigneeOf } from '../records/assignees';
import { CaseAction } from '../steps/case-action';
import type { DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { keptForm } from '../steps/kept-form';
import { NoteFieldComponent } from '../notes/note-field.component';
import { PhotoDraft } from '../photos/photo-draft';
import { AssigneeSearch } from '../select-user/assignee-search';
import { CandidateRowComponent } from '../select-user/candidate-row.component';
import { SelectUserComponent } from '../select-user/select-user.component';

/** The sheet in which a report goes to another group or user, with a note and photos for them. */
@Component({
  selector: 'app-pass-to',
  imports: [
    CandidateRowComponent,
    NoteFieldComponent,
    SelectUserComponent,
    TquiButtonComponent,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './pass-to.component.html',
  styleUrls: ['../sheets/sheet.scss', './pass-to.component.scss'],
  providers: [AssigneeSearch, PhotoDraft],
})
export class PassToComponent {
  private readonly requests = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly translate = inject(TranslateService);
  private readonly action = inject(CaseAction);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private readonly note = viewChild(NoteFieldComponent);

  readonly defectInfo = input.required<DefectReport>();
  /** The server has passed the report on. */
  readonly onConfrim = output();

  protected readonly photos = inject(PhotoDraft);
  protected readonly search = inject(AssigneeSearch);
  /** Somebody has been chosen: the note is being written. */
  protected readonly passNext = signal(false);
  protected readonly noteValue = signal('');
  private readonly noteValueChange = signal(false);
  private readonly form = keptForm('passTo', this.defectInfo, [
    this.search.selectUser,
    this.passNext,
    this.noteValue,
    this.noteValueChange,
    this.photos.field,
  ]);

  assignTo(): void {
    if (!this.sheet().isInterrupted) this.begin();
    this.sheet().present();
  }

  private begin(): void {
    const { id: defectId, buildingFloor, followUpBy, assignedGroup } = this.defectInfo();
    const followUpByID = followUpBy ? { followUpBy } : { assignedGroupId: assignedGroup?.id };
    this.passNext.set(false);
    this.search.start({ defectId, siteCode: buildingFloor.building.siteCode, followUpByID });
    this.form.restore();
  }

  protected onSelectUser(): void {
    this.forgetNote();
    this.passNext.set(true);
  }

  protected keepNote(): void {
    this.noteValueChange.set(true);
  }

  protected headerLeftBtnClick(): void {
    if (!this.passNext()) return this.sheet().dismiss();
    if (!this.noteValueChange() && !this.photos.photos().length) return this.passNext.set(false);
    this.dialogs.ask({
      content: { text: 'COMMON.LEAVE_PAGE_WITHOUT_SAVE' },
      primaryBtn: {
        text: 'COMMON.LEAVE',
        class: 'bg-orange',
        onClick: () => {
          this.forgetNote();
          this.passNext.set(false);
        },
      },
    });
  }

  protected passToConfirm(): void {
    const assignee = this.search.selectUser();
    if (!assignee || !this.note()?.check()) return;
    const { id, version } = this.defectInfo();
    const defectLog = { content: this.noteValue(), defectAttachments: this.photos.attachments() };
    this.form.keep();
    this.sheet().dismiss();
    void this.action.take('passTo', this.defectInfo(), {
      body: { defectLog, version, ...assigneeOf(assignee) },
      request: (body) => this.requests.passDefectTo(id, body),
      done: () => {
        this.onConfrim.emit();
        const username = assignee.name;
        this.dialogs.showSnackbar(this.translate.instant('DEFECT_REPORT.PASSED_TO', { username }));
      },
      failed: () => this.sheet().present(),
    });
  }

  private forgetNote(): void {
    this.form.forget();
    this.noteValue.set('');
    this.noteValueChange.set(false);
    this.photos.clear();
  }
}
