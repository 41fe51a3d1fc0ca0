import { Component, computed, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { BlankModalSheetComponent } from '../sheets/blank-modal-sheet.component';
import type { Completion } from '../records/defect-bodies';
import { textOf } from '../records/defect-kind';
import { type DefectReport, hasOpenOrder, reportNumber } from '../records/defect-records';
import { DefectTables } from '../records/defect-tables';
import { keptForm } from '../steps/kept-form';
import { ImageUploadComponent } from '../photos/image-upload.component';
import { PhotoDraft } from '../photos/photo-draft';
import { ReasonChoice } from '../reasons/reason-choice';
import { ReasonListComponent } from '../reasons/reason-list.component';

/** The sheet in which a report in progress is completed. The page sends what it asks for. */
@Component({
  selector: 'app-complete-defect',
  imports: [BlankModalSheetComponent, ImageUploadComponent, ReasonListComponent, TranslatePipe],
  template: `
    <app-blank-modal-sheet [options]="options()" (onBtnClick)="confirm()" (closed)="photos.giveUp()">
      <ng-template #whenOpen>
        <p>{{ 'DEFECT_REPORT.COMPLETE_REASON_TIPS' | translate }}</p>
        <app-reason-list [options]="reasons()" [choice]="reason" />
        <h3>{{ 'DEFECT_REPORT.IMAGES' | translate }}</h3>
        <app-image-upload />
      </ng-template>
    </app-blank-modal-sheet>
  `,
  styleUrl: '../sheets/sheet.scss',
  styles: `
    p {
      color: var(--color-ink-muted);
    }

    h3 {
      padding: var(--space-5) 0 var(--space-3);
      font-size: var(--text-m);
      font-weight: 600;
    }
  `,
  providers: [PhotoDraft],
})
export class CompleteDefectComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly tables = inject(DefectTables);
  private readonly translate = inject(TranslateService);
  private readonly sheet = viewChild.required(BlankModalSheetComponent);

  protected readonly photos = inject(PhotoDraft);

  readonly defectDetails = input.required<DefectReport>();
  readonly onConfirm = output<Completion>();

  protected readonly reasons = computed(() => this.tables.getCompltedOptList());
  protected readonly reason = new ReasonChoice();
  private readonly form = keptForm('complete', this.defectDetails, [
    this.reason.value,
    this.reason.othersInput.value,
    this.photos.field,
  ]);
  private readonly isIncomplete = computed(() => !this.reason.isComplete() || !!this.photos.obstacle());
  protected readonly options = computed(() => ({
    title: this.text('DEFECT_REPORT.COMPLETE_DEFECT'),
    cardClass: 'defect-sheet',
    btnText: 'COMMON.CONFIRM',
    btnDisable: this.isIncomplete,
  }));

  /** Nothing is left of the last completion, unless the server may not have it. */
  onPresent(): void {
    if (!this.sheet().isInterrupted && !this.form.restore()) {
      this.reason.choose('');
      this.photos.clear();
    }
    this.present();
  }

  /** With what was entered last. */
  present(): void {
    this.sheet().open();
  }

  protected confirm(): void {
    if (!hasOpenOrder(this.defectDetails())) return this.send();
    this.dialogs.ask({
      header: { text: this.text('DEFECT_REPORT.DEFECT_COMPLETE_CONFIRM_TIPS') },
      content: { text: 'DEFECT_REPORT.DEFECT_COMPLETE_CONFIRM_CONTENT' },
      primaryBtn: { class: 'bg-green', onClick: () => this.send() },
    });
  }

  private send(): void {
    const defectAttachments = this.photos.attachments();
    this.form.keep();
    this.sheet().close();
    this.onConfirm.emit({
      completionCode: this.reason.value(),
      completionDesc: this.reason.remark(),
      version: this.defectDetails().version,
      ...(defectAttachments.length && { defectAttachments }),
    });
  }

  private text(key: string): string {
    const report = this.defectDetails();
    this.translate.currentLang();
    return this.translate.instant(textOf(report.urgent, key), { code: reportNumber(report) });
  }
}
