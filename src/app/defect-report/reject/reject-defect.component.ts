import { Component, computed, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BlankModalSheetComponent } from '../blank-modal-sheet.component';
import { CaseAction, succeeded } from '../case-action';
import { textOf } from '../defect-kind';
import { type DefectReport, reportNumber } from '../defect-records';
import { DefectReportService } from '../defect-report.service';
import { TextAreaField } from '../form-field/form-field';
import { FormFieldComponent } from '../form-field/form-field.component';
import { ImageUploadComponent } from '../photos/image-upload.component';
import { PhotoDraft } from '../photos/photo-draft';

/** The sheet that sends a completed report back to work, with the reason. */
@Component({
  selector: 'app-reject-defect',
  imports: [BlankModalSheetComponent, FormFieldComponent, ImageUploadComponent, TranslatePipe],
  template: `
    <app-blank-modal-sheet [options]="options()" (onBtnClick)="onRejectConfirm()">
      <ng-template #whenOpen>
        <p>{{ tip() | translate }}</p>
        <app-form-field [createField]="rejectReason" />
        <app-image-upload />
      </ng-template>
    </app-blank-modal-sheet>
  `,
  styleUrl: '../sheet.scss',
  styles: `
    p {
      color: var(--color-ink-muted);
    }

    app-form-field {
      padding: var(--space-4) 0;
    }
  `,
  providers: [CaseAction, PhotoDraft],
})
export class RejectDefectComponent {
  private readonly requests = inject(DefectReportService);
  private readonly translate = inject(TranslateService);
  private readonly action = inject(CaseAction);
  private readonly photos = inject(PhotoDraft);
  private readonly sheet = viewChild.required(BlankModalSheetComponent);

  readonly defectDetails = input.required<DefectReport>();
  /** The server has taken the report back. */
  readonly onConfirm = output();

  protected readonly rejectReason = new TextAreaField('DEFECT_REPORT.REJECT_REASON', 120, true);
  protected readonly tip = computed(() => textOf(this.defectDetails().urgent, 'DEFECT_REPORT.REJECT_TIP'));
  private readonly isBlocked = computed(
    () => !this.rejectReason.value() || !!this.photos.obstacle() || this.action.busy(),
  );
  protected readonly options = computed(() => {
    this.translate.currentLang();
    const no = reportNumber(this.defectDetails());
    return {
      title: this.translate.instant('DEFECT_REPORT.REJECT_COMPLETION', { no }),
      cardClass: 'defect-sheet',
      btnText: 'COMMON.CONFIRM',
      btnDisable: this.isBlocked,
    };
  });

  openRejectModal(): void {
    if (this.action.busy()) return;
    this.rejectReason.value.set('');
    this.photos.clear();
    this.sheet().open();
  }

  protected onRejectConfirm(): void {
    const { id, version } = this.defectDetails();
    const defectLog = { content: this.rejectReason.value(), defectAttachments: this.photos.attachments() };
    void this.action.run(this.requests.rejectDefect(id, { defectLog, version }).pipe(succeeded), {
      done: () => {
        this.sheet().close();
        this.onConfirm.emit();
      },
      failed: () => this.sheet().open(),
    });
  }
}
