import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { UserService } from '../../core/session/user.service';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { assigneeOf, type Candidate } from '../assignees';
import type { Approval } from '../defect-bodies';
import { textOf } from '../defect-kind';
import { type DefectReport, reportNumber } from '../defect-records';
import { DefectReportService } from '../defect-report.service';
import { DefectTables } from '../defect-tables';
import { TextAreaField } from '../form-field/form-field';
import { FormFieldComponent } from '../form-field/form-field.component';
import { ImageUploadComponent } from '../photos/image-upload.component';
import { PhotoDraft } from '../photos/photo-draft';
import { AssigneeSearch } from '../select-user/assignee-search';
import { CandidateRowComponent } from '../select-user/candidate-row.component';
import { SelectUserComponent } from '../select-user/select-user.component';

/** The two ways to approve: the approver makes a work order of the report, or somebody else follows it up. */
type Way = 'convert' | 'assign';

/** The sheet in which a new report is approved. The page sends what it gives, and presents it again if that fails. */
@Component({
  selector: 'app-approve-defect',
  imports: [
    CandidateRowComponent,
    FormFieldComponent,
    ImageUploadComponent,
    SelectUserComponent,
    TquiButtonModule,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  providers: [AssigneeSearch, PhotoDraft],
  templateUrl: './approve-defect.component.html',
  styleUrls: ['../sheet.scss', './approve-defect.component.scss'],
})
export class ApproveDefectComponent {
  private readonly requests = inject(DefectReportService);
  private readonly assignees = inject(AssigneeSearch);
  private readonly photos = inject(PhotoDraft);
  private readonly user = inject(UserService);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  private readonly missingTrade = viewChild<ElementRef<HTMLElement>>('missingTrade');

  readonly defectDetails = input.required<DefectReport>();
  readonly onConfirm = output<Approval>();

  protected readonly tables = inject(DefectTables);

  protected readonly way = signal<Way | undefined>(undefined);
  /** What the server names for this type and site, and what the user has chosen instead. */
  private readonly usualTrade = signal<string | undefined>(undefined);
  private readonly chosenTrade = signal<string | undefined>(undefined);
  protected readonly trade = computed(() => {
    const code = this.chosenTrade() ?? this.usualTrade();
    return this.tables.tradeData().find((trade) => trade.code === code)?.code;
  });
  protected readonly isTradeMissing = signal(false);
  private readonly assignee = signal<Candidate | undefined>(undefined);
  protected readonly followUpBy = computed(() => (this.way() === 'convert' ? this.me() : this.assignee()));
  protected readonly approveReason = new TextAreaField('DEFECT_REPORT.NOTE', 120, true);
  /** Somebody is being looked for, in place of the rest. */
  protected readonly isAssigning = signal(false);

  protected readonly number = computed(() => reportNumber(this.defectDetails()));
  protected readonly mayConfirm = computed(
    () => !!this.way() && !!this.followUpBy() && !this.photos.obstacle(),
  );

  constructor() {
    // The user may have scrolled on to the note.
    afterRenderEffect(() => this.missingTrade()?.nativeElement.scrollIntoView({ block: 'center' }));
  }

  /** For a new approval: nothing is left of the last one. */
  onPresent(): void {
    const { pmsSite } = this.defectDetails();
    this.choose(pmsSite ? undefined : 'assign');
    this.approveReason.value.set('');
    this.isAssigning.set(false);
    if (pmsSite) void this.askForTrade();
    this.present();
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
    this.chosenTrade.set(undefined);
    this.isTradeMissing.set(false);
    this.assignee.set(undefined);
    this.photos.clear();
  }

  protected chooseTrade(code: string): void {
    this.chosenTrade.set(code);
    this.isTradeMissing.set(false);
  }

  protected assignTo(): void {
    const { id: defectId, urgent, buildingFloor } = this.defectDetails();
    this.assignees.start({ defectId, urgent, siteCode: buildingFloor.building.siteCode });
    this.isAssigning.set(true);
  }

  protected onSelectUser(candidate: Candidate): void {
    this.assignee.set(candidate);
    this.isAssigning.set(false);
  }

  protected confirm(): void {
    const followUpBy = this.followUpBy();
    if (!followUpBy) return;
    const isConverting = this.way() === 'convert';
    const tradeCode = isConverting ? this.trade() : undefined;
    if (isConverting && !tradeCode) return this.isTradeMissing.set(true);
    const { defectType, version } = this.defectDetails();
    this.close();
    this.onConfirm.emit({
      convertToWorkOrder: isConverting,
      defectLog: {
        content: this.approveReason.value() || null,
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

  private me(): Candidate {
    const { userId, displayName, title, department, email } = this.user.currentUserInfo;
    return { id: Number(userId), name: displayName, displayName, title, department, email };
  }

  /** Without an answer the user chooses. */
  private async askForTrade(): Promise<void> {
    this.usualTrade.set(undefined);
    const { defectType, buildingFloor } = this.defectDetails();
    const trade = this.requests.getSelectTradeCode(defectType, buildingFloor.building.siteCode);
    this.usualTrade.set(await trade.catch(() => undefined));
  }
}
