import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { UserService } from '../../core/session/user.service';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { assigneeOf, type Candidate } from '../records/assignees';
import type { Approval } from '../records/defect-bodies';
import { textOf } from '../records/defect-kind';
import { type DefectReport, reportNumber } from '../records/defect-records';
import { TextAreaField } from '../form-field/form-field';
import { FormFieldComponent } from '../form-field/form-field.component';
import { keptForm } from '../steps/kept-form';
import { ImageUploadComponent } from '../photos/image-upload.component';
import { PhotoDraft } from '../photos/photo-draft';
import { AssigneeSearch } from '../select-user/assignee-search';
import { CandidateRowComponent } from '../select-user/candidate-row.component';
import { SelectUserComponent } from '../select-user/select-user.component';
import { TradeChoice } from '../trades/trade-choice';
import { TradeListComponent } from '../trades/trade-list.component';

/** The two ways to approve: the approver makes a work order of the report, or somebody else follows it up. */
type Way = 'convert' | 'assign';

/** The sheet in which a new report is approved. The page sends what it gives, and presents it again if that fails. */
@Component({
  selector: 'app-approve-defect',
  imports: [
    CandidateRowComponent,
    FormFieldComponent,
    ImageUploadComponent,
    IonSpinner,
    SelectUserComponent,
    TquiButtonModule,
    TquiModalSheetModule,
    TradeListComponent,
    TranslatePipe,
  ],
  providers: [AssigneeSearch, PhotoDraft, TradeChoice],
  templateUrl: './approve-defect.component.html',
  styleUrls: ['../sheets/sheet.scss', '../trades/choice-button.scss', './approve-defect.component.scss'],
})
export class ApproveDefectComponent {
  private readonly assignees = inject(AssigneeSearch);
  private readonly user = inject(UserService);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly defectDetails = input.required<DefectReport>();
  readonly onConfirm = output<Approval>();

  protected readonly photos = inject(PhotoDraft);
  protected readonly trade = inject(TradeChoice);
  protected readonly way = signal<Way | undefined>(undefined);
  private readonly assignee = signal<Candidate | undefined>(undefined);
  protected readonly followUpBy = computed(() => (this.way() === 'convert' ? this.me() : this.assignee()));
  protected readonly approveReason = new TextAreaField('DEFECT_REPORT.NOTE', 120, true);
  private readonly form = keptForm('approve', this.defectDetails, [
    this.way,
    this.trade.chosen,
    this.assignee,
    this.approveReason.value,
    this.photos.field,
  ]);
  /** Somebody is being looked for, in place of the rest. */
  protected readonly isAssigning = signal(false);

  protected readonly number = computed(() => reportNumber(this.defectDetails()));
  protected readonly mayConfirm = computed(
    () => !!this.way() && !!this.followUpBy() && !this.photos.obstacle() && !this.trade.isWaitedFor(),
  );

  /** For a new approval: nothing is left of the last one, unless the server may not have it. */
  onPresent(): void {
    if (!this.sheet().isInterrupted) this.begin();
    this.present();
  }

  private begin(): void {
    const { pmsSite } = this.defectDetails();
    this.choose(pmsSite ? undefined : 'assign');
    this.approveReason.value.set('');
    this.isAssigning.set(false);
    if (pmsSite) void this.trade.start(this.defectDetails());
    this.form.restore();
  }

  /** As it was. */
  present(): void {
    this.sheet().present();
  }

  protected keyOf(key: string): string {
    return textOf(this.defectDetails().urgent, key);
  }

  protected choose(way: Way | undefined): void {
    this.way.set(way);
    this.trade.reset();
    this.assignee.set(undefined);
    this.photos.clear();
  }

  protected assignTo(): void {
    const { id: defectId, buildingFloor } = this.defectDetails();
    this.assignees.start({ defectId, siteCode: buildingFloor.building.siteCode });
    this.isAssigning.set(true);
  }

  protected onSelectUser(candidate: Candidate): void {
    this.assignee.set(candidate);
    this.isAssigning.set(false);
  }

  protected confirm(): void {
    if (this.way() === 'convert') this.trade.confirm((tradeCode) => this.send(tradeCode));
    else this.send();
  }

  private send(tradeCode?: string): void {
    const followUpBy = this.followUpBy();
    const { isOpened, isInterrupted } = this.sheet();
    // The trade may come while the user closes the sheet. What a notification has taken away stays confirmed.
    if (!followUpBy || (!isOpened() && !isInterrupted)) return;
    const { defectType, version } = this.defectDetails();
    this.form.keep();
    this.close();
    this.onConfirm.emit({
      convertToWorkOrder: !!tradeCode,
      defectLog: {
        content: this.approveReason.value().trim() || null,
        defectAttachments: this.photos.attachments(),
      },
      defectType,
      tradeCode,
      version,
      ...assigneeOf(followUpBy),
    });
  }

  protected close(): void {
    this.sheet().dismiss();
  }

  protected giveUp(): void {
    this.photos.giveUp();
    this.trade.giveUp();
  }

  private me(): Candidate {
    const { userId, displayName, title, department, email } = this.user.currentUserInfo;
    return { id: Number(userId), name: displayName, displayName, title, department, email };
  }
}
