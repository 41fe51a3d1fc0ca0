import {
  Component,
  computed,
  DestroyRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { finalize } from 'rxjs';
import { ErrorPageComponent } from '../../../core/error-page/error-page.component';
import { type ApiError, isOutage } from '../../../core/requests/api-error';
import { LatestRequest } from '../../../core/requests/latest-request';
import { UserService } from '../../../core/session/user.service';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiListEndComponent } from '../../../kit/core/list-end/tqui-list-end.component';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiChipModule } from '../../../kit/fields/chip/tqui-chip.module';
import { SearchFieldComponent } from '../../../core/pieces/search-field.component';
import { StaffSkeletonComponent } from '../../../core/pieces/staff-skeleton.component';
import type { StaffRow } from '../../order/work-order';
import { WorkOrderService } from '../../work-order.service';
import { type Handover, Handovers } from './handovers';
import { PassNoteComponent } from './pass-note.component';
import { StaffList } from './staff-list';
import { StaffRowComponent } from './staff-row.component';

/**
 * The sheet in which somebody is chosen to follow up an order: to have it assigned, or passed on with a note. Only
 * whom the server accepts can be chosen. The order changes hands at once, never through the queue.
 */
@Component({
  selector: 'app-selet-user',
  imports: [
    ErrorPageComponent,
    IonSpinner,
    PassNoteComponent,
    SearchFieldComponent,
    StaffRowComponent,
    StaffSkeletonComponent,
    TquiButtonModule,
    TquiChipModule,
    TquiListEndComponent,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './select-user.component.html',
  styleUrl: './select-user.component.scss',
  encapsulation: ViewEncapsulation.None,
})
export class SeletUserComponent {
  private readonly workOrders = inject(WorkOrderService);
  private readonly handovers = inject(Handovers);
  private readonly user = inject(UserService);
  private readonly translate = inject(TranslateService);
  private readonly page = inject(DestroyRef);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  protected readonly staff = new StaffList();
  protected readonly check = new LatestRequest();

  readonly workOrderId = input.required<number>();
  readonly workOrderNo = input.required<string>();
  readonly siteCode = input.required<string>();
  readonly type = input<'assign' | 'passTo'>('assign');

  /** The server has accepted the assignment or the pass. The next order may be in the sheet by then. */
  readonly onConfirm = output<StaffRow & { readonly workOrderId: number }>();
  /** An assignment is being sent; `onConfirm` follows unless it fails. */
  readonly onLoading = output();

  protected readonly chips = computed(() => this.workOrders.ChipTrades);
  protected readonly tradeCode = signal('');
  protected readonly searchValue = signal('');
  private readonly searchText = signal('');
  protected readonly options = this.staff.rows;
  protected readonly failure = this.staff.failure;
  protected readonly loadAssignToList = computed(() => this.staff.busy() && !this.options().length);

  /** Whom the server has accepted. */
  protected readonly selectedOption = signal<StaffRow | null>(null);

  // What is begun for one order never goes on with another.
  /** The row tapped last. */
  protected readonly selectUser = linkedSignal<number, StaffRow | null>({
    source: this.workOrderId,
    computation: () => null,
  });
  /** The note is being written. */
  protected readonly passNext = linkedSignal({ source: this.workOrderId, computation: () => false });
  protected readonly noteValue = linkedSignal({ source: this.workOrderId, computation: () => '' });
  protected readonly noteInputChange = linkedSignal({ source: this.workOrderId, computation: () => false });

  constructor() {
    // Whom it has shown, the next one shows at once.
    this.page.onDestroy(() => this.staff.clear());
  }

  assignTo(): void {
    this.searchValue.set('');
    this.tradeCode.set('');
    this.search('');
    this.sheet().present();
  }

  protected search(text: string): void {
    this.searchText.set(text);
    this.loadStaff();
  }

  protected chooseTrade(code: string): void {
    this.tradeCode.set(code);
    this.loadStaff();
  }

  /** Until the server has accepted this person, nobody is chosen. */
  protected onAssignToUserItemClick(person: StaffRow): void {
    this.selectUser.set(person);
    this.selectedOption.set(null);
    const check = this.workOrders.aclSelected(person.userID, { workOrderId: this.workOrderId() });
    this.check.ask(check).subscribe({
      next: () => {
        this.selectedOption.set(person);
        this.passNext.set(this.type() !== 'assign');
      },
      error: (error: ApiError) => {
        // Whom the server has refused is still named by the tick.
        if (isOutage(error)) this.selectUser.set(null);
        this.workOrders.showFailure(error);
      },
    });
  }

  protected confirm(): void {
    const person = this.selectedOption();
    if (!person) return;
    // A second tap must not send a second assignment.
    this.selectedOption.set(null);
    this.onLoading.emit();
    this.sheet().dismiss();
    this.send('assign', person, this.handover(person));
  }

  protected passToConfirm(): void {
    const person = this.selectUser();
    if (!person || !this.passNext()) return;
    this.sheet().dismiss();
    this.passNext.set(false);
    const handover = { ...this.handover(person), remark: { remarks: this.noteValue() } };
    this.send('passTo', person, handover, () => {
      this.forgetNote();
      const passed = this.translate.instant('WORK_ORDER.PASSED_TO', { username: person.showName });
      this.workOrders.showSnackbar(passed);
    });
  }

  protected headerLeftBtnClick(): void {
    if (!this.passNext()) {
      this.dropCheck();
      return this.sheet().dismiss();
    }
    if (!this.noteInputChange()) return this.passNext.set(false);
    this.workOrders.confirmLeave('COMMON.LEAVE_PAGE_WITHOUT_SAVE', () => {
      this.passNext.set(false);
      this.forgetNote();
    });
  }

  /** What the server says about a row counts as long as the row is there. */
  protected dropCheck(): void {
    this.check.drop();
  }

  private loadStaff(): void {
    this.dropCheck();
    this.selectedOption.set(null);
    // A note that was begun for somebody goes on.
    if (!this.passNext()) this.selectUser.set(null);
    this.staff.open({ search: this.searchText(), siteCode: this.siteCode(), tradeCode: this.tradeCode() });
  }

  private handover({ staffID, userID }: StaffRow): Handover {
    const { aamId } = this.user.currentUserInfo;
    return {
      assignedDate: new Date().toISOString(),
      assignedBy: aamId,
      triggeredBy: aamId,
      followUpBy: staffID,
      followUpByUserId: userID,
    };
  }

  /** The page may be gone when the answer comes: lists and user are told all the same. */
  private send(way: 'assign' | 'passTo', person: StaffRow, handover: Handover, accepted?: () => void): void {
    const workOrderId = this.workOrderId();
    const step: string = this.translate.instant(
      way === 'assign' ? 'WORK_ORDER.ASSIGN' : 'WORK_ORDER.PASS_TO',
    );
    const what: string = this.translate.instant('COMMON.NOT_DONE', { record: this.workOrderNo(), step });
    let isAccepted = false;
    const report = () => {
      if (isAccepted && !this.page.destroyed) this.onConfirm.emit({ ...person, workOrderId });
    };
    const request = this.handovers.send(way, workOrderId, handover);
    request.pipe(finalize(report)).subscribe({
      next: () => {
        isAccepted = true;
        this.workOrders.local.noteValues(workOrderId, { ...handover, followUpByName: person.name });
        accepted?.();
      },
      error: (error: ApiError) => {
        const isInFront = !this.page.destroyed && this.workOrderId() === workOrderId;
        this.workOrders.showFailure(error, isInFront ? undefined : what);
      },
    });
  }

  private forgetNote(): void {
    this.noteValue.set('');
    this.noteInputChange.set(false);
  }
}
