import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { DefectCardComponent } from '../card/defect-card.component';
import type { Cancellation } from '../records/defect-bodies';
import { textOf } from '../records/defect-kind';
import { type DefectListView, type DefectReport, reportNumber } from '../records/defect-records';
import { DefectTables } from '../records/defect-tables';
import { keptForm } from '../steps/kept-form';
import { ReasonChoice } from '../reasons/reason-choice';
import { ReasonListComponent } from '../reasons/reason-list.component';
import { SimilarList } from '../similar-reports/similar-list';
import { SimilarListComponent } from '../similar-reports/similar-list.component';

const DUPLICATE = 'D';

/** The sheet in which a new report is cancelled, also as a duplicate of another one. The page sends what it asks for. */
@Component({
  selector: 'app-cancel-defect',
  imports: [
    DefectCardComponent,
    ReasonListComponent,
    SimilarListComponent,
    TquiButtonComponent,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './cancel-defect.component.html',
  styleUrls: ['../sheets/sheet.scss', './cancel-defect.component.scss'],
  providers: [SimilarList],
})
export class CancelDefectComponent {
  private readonly similar = inject(SimilarList);
  private readonly tables = inject(DefectTables);
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly defectDetails = input.required<DefectReport>();
  readonly onConfirm = output<Cancellation>();

  protected readonly title = computed(() =>
    textOf(this.defectDetails().urgent, 'DEFECT_REPORT.CANCEL_DEFECT'),
  );
  protected readonly code = computed(() => reportNumber(this.defectDetails()));
  protected readonly reasons = computed(() => this.tables.getCancelOptList());
  protected readonly reason = new ReasonChoice();
  /** The user looks for the report that this one repeats. */
  protected readonly isDuplicate = signal(false);
  protected readonly picked = signal<DefectListView | undefined>(undefined);
  private readonly form = keptForm('cancel', this.defectDetails, [
    this.reason.value,
    this.reason.othersInput.value,
    this.picked,
  ]);
  protected readonly isComplete = computed(
    () => this.reason.isComplete() && (this.reason.value() !== DUPLICATE || !!this.picked()),
  );

  /** With what was chosen last, unless the user has left it. */
  onPresent(): void {
    this.form.restore();
    this.sheet().present();
  }

  protected selectReson(value: string): void {
    this.picked.set(undefined);
    if (value !== DUPLICATE) return;
    this.isDuplicate.set(true);
    void this.similar.load(this.defectDetails().id);
  }

  protected selectDuplicate(report: DefectListView): void {
    this.picked.set(report);
    this.isDuplicate.set(false);
  }

  protected closeModal(): void {
    if (this.isDuplicate()) return this.isDuplicate.set(false);
    this.form.forget();
    this.reason.choose('');
    this.picked.set(undefined);
    this.sheet().dismiss();
  }

  protected confirmCancel(): void {
    this.form.keep();
    this.sheet().dismiss();
    this.onConfirm.emit({
      cancellationCode: this.reason.value(),
      cancellationDesc: this.reason.remark(),
      duplicatedId: this.picked()?.id ?? 0,
      version: this.defectDetails().version,
    });
  }
}
