import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { type Observable, switchMap } from 'rxjs';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { UserService } from '../../core/session/user.service';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { CaseAction } from '../steps/case-action';
import type { DefectLogRequest } from '../records/defect-bodies';
import type { DefectLog, DefectReport } from '../records/defect-records';
import { DefectReportService } from '../defect-report.service';
import { keptForm } from '../steps/kept-form';
import { isNew } from '../photos/defect-photo';
import { PhotoDraft } from '../photos/photo-draft';
import { NoteFieldComponent } from './note-field.component';

/** The sheet in which a note is written or changed. */
@Component({
  selector: 'app-note-editor',
  imports: [IonSpinner, NoteFieldComponent, TquiButtonModule, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="defect-sheet" [addKeyboardPadding]="true">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="closeModal()">{{
          (editNote() ? 'DEFECT_REPORT.EDIT_NOTE' : 'DEFECT_REPORT.ADD_NOTE') | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content [inert]="action.busy()">
          <app-note-field [(value)]="textareaValue" (touched)="noteValueChange.set(true)" />
        </tqui-modal-sheet-content>
        <tqui-modal-sheet-footer>
          <tqui-flat-button
            color="primary"
            [disabled]="!textareaValue().trim() || !!photos.obstacle() || action.busy()"
            (buttonClick)="onNoteSubmitClick()"
          >
            @if (action.busy()) {
              <ion-spinner tquiButtonIcon name="circular" />
            }
            {{ (editNote() ? 'COMMON.CONFIRM' : 'COMMON.SUBMIT') | translate }}
          </tqui-flat-button>
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styleUrl: '../sheets/sheet.scss',
  styles: `
    tqui-modal-sheet-content {
      padding: var(--space-4);
    }
  `,
  providers: [PhotoDraft],
})
export class NoteEditorComponent {
  private readonly requests = inject(DefectReportService);
  private readonly dialogs = inject(CustomDialogService);
  private readonly user = inject(UserService);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private readonly note = viewChild(NoteFieldComponent);

  readonly defectDetails = input.required<DefectReport>();
  readonly saved = output();

  protected readonly photos = inject(PhotoDraft);
  protected readonly action = inject(CaseAction);
  protected readonly editNote = signal<DefectLog | undefined>(undefined);
  protected readonly textareaValue = signal('');
  protected readonly noteValueChange = signal(false);
  /** When a new note was first sent: by this time the server knows one whose answer got lost. */
  private readonly sentAt = signal<string | undefined>(undefined);
  private readonly form = keptForm('note', this.defectDetails, [
    this.editNote,
    this.textareaValue,
    this.noteValueChange,
    this.sentAt,
    this.photos.field,
  ]);
  /** Neither stored nor given up. */
  private isOpen = false;

  /**
   * Without a note, for a new one. What was being written when a notification led away is still there, and so is what the
   * server may not have.
   */
  updateNote(note?: DefectLog): void {
    if (!this.isOpen || note?.id !== this.editNote()?.id) this.begin(note);
    this.sheet().present();
  }

  private begin(note?: DefectLog): void {
    this.isOpen = true;
    if (this.form.restore() && this.editNote()?.id === note?.id && !this.hasArrived()) return;
    this.editNote.set(note);
    this.textareaValue.set(note?.content ?? '');
    this.noteValueChange.set(false);
    this.sentAt.set(undefined);
    this.photos.load(note?.defectAttachments ?? []);
  }

  private dismiss(): void {
    this.isOpen = false;
    this.sheet().dismiss();
  }

  protected closeModal(): void {
    // It comes back if the server doesn't take it.
    if (this.action.busy()) return this.sheet().dismiss();
    if (!this.noteValueChange() && !this.photos.photos().some(isNew)) return this.dismiss();
    this.dialogs.ask({
      content: { text: 'DEFECT_REPORT.NO_SAVE_NOTE' },
      primaryBtn: { text: 'COMMON.LEAVE', class: 'bg-orange', onClick: () => this.discard() },
    });
  }

  private discard(): void {
    this.form.forget();
    this.photos.giveUp();
    this.dismiss();
  }

  protected onNoteSubmitClick(): void {
    if (!this.note()?.check()) return;
    const note = this.editNote();
    const request = note ? this.change(note) : this.add();
    this.form.keep();
    const { version } = this.defectDetails();
    void this.action.take('note', this.defectDetails(), {
      body: { version },
      request: () => request,
      done: () => {
        this.dismiss();
        this.dialogs.showSnackbar(note ? 'DEFECT_REPORT.CHANGES_SAVED' : 'DEFECT_REPORT.NOTE_ADDED');
        this.saved.emit();
      },
      failed: () => this.sheet().present(),
    });
  }

  private change({ id, actionType, logDateTime }: DefectLog): Observable<unknown> {
    return this.requests.updateDefectLog(id, this.noteRequest(actionType, logDateTime));
  }

  private add(): Observable<unknown> {
    const isFirstTry = !this.sentAt();
    const time = this.sentAt() ?? new Date().toISOString();
    this.sentAt.set(time);
    const added = this.requests.addDefectLog(this.noteRequest('NEW', time));
    if (isFirstTry) return added;
    return this.requests.getDefectById(this.defectDetails().id).pipe(
      switchMap(({ defectLogs }) => {
        const known = defectLogs?.find(sentAt(time));
        return known ? this.change(known) : added;
      }),
    );
  }

  /** The answer to the first try was lost, and the report has come with the note since. */
  private hasArrived(): boolean {
    const { defectLogs = [] } = this.defectDetails();
    return !this.editNote() && defectLogs.some(sentAt(this.sentAt()));
  }

  private noteRequest(actionType: DefectLog['actionType'], logDateTime: string): DefectLogRequest {
    const { id: defectId, defectType } = this.defectDetails();
    return {
      defectId,
      actionType,
      userId: this.user.currentUserInfo.userId,
      defectType,
      content: this.textareaValue(),
      logDateTime,
      defectAttachments: this.photos.attachments('id'),
    };
  }
}

const sentAt =
  (time = '') =>
  ({ logDateTime }: DefectLog) =>
    Date.parse(logDateTime) === Date.parse(time);
