import { Component, computed, inject, input, output, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { BlankModalSheetComponent } from '../sheets/blank-modal-sheet.component';
import type { Rejection } from '../records/defect-bodies';
import { textOf } from '../records/defect-kind';
import { type DefectReport, reportNumber } from '../records/defect-records';
import { DefectTables } from '../records/defect-tables';
import { TextAreaField } from '../form-field/form-field';
import { FormFieldComponent } from '../form-field/form-field.component';
import { keptForm } from '../steps/kept-form';
import { ImageUploadComponent } from '../photos/image-upload.component';
import { PhotoDraft } from '../photos/photo-draft';

/** The sheet in which a completed report goes back to work, with the reason. The page sends what it asks for. */
@Component({
  selector: 'app-reject-defect',
  imports: [BlankModalSheetComponent, FormFieldComponent, ImageUploadComponent, TranslatePipe],
  template: `
    <app-blank-modal-sheet [options]="options()" (onBtnClick)="onRejectConfirm()" (closed)="photos.giveUp()">
      <ng-template #whenOpen>
        <p>{{ tip() | translate: { status: tables.getStatusDesc('I') } }}</p>
        <app-form-field [createField]="rejectReason" />
        <app-image-upload />
      </ng-template>
    </app-blank-modal-sheet>
  `,
  styleUrl: '../sheets/sheet.scss',
  styles: `
    p {
      color: var(--color-ink-muted);
    }

    app-form-field {
      padding: var(--space-4) 0;
    }
  `,
  providers: [PhotoDraft],
})
export class RejectDefectComponent {
  private readonly translate = inject(TranslateService);
  private readonly sheet = viewChild.required(BlankModalSheetComponent);

  protected readonly photos = inject(PhotoDraft);
  protected readonly tables = inject(DefectTables);

  readonly defectDetails = input.required<DefectReport>();
  readonly onConfirm = output<Rejection>();

  protected readonly rejectReason = new TextAreaField('DEFECT_REPORT.REJECT_REASON', 120, true);
  private readonly form = keptForm('reject', this.defectDetails, [
    this.rejectReason.value,
    this.photos.field,
  ]);
  protected readonly tip = computed(() => textOf(this.defectDetails().urgent, 'DEFECT_REPORT.REJECT_TIP'));
  private readonly isIncomplete = computed(
    () => !this.rejectReason.value().trim() || !!this.photos.obstacle(),
  );
  protected readonly options = computed(() => {
    this.translate.currentLang();
    const no = reportNumber(this.defectDetails());
    return {
      title: this.translate.instant('DEFECT_REPORT.REJECT_COMPLETION', { no }),
      cardClass: 'defect-sheet',
      btnText: 'COMMON.CONFIRM',
      btnDisable: this.isIncomplete,
    };
  });

  openRejectModal(): void {
    if (!this.sheet().isInterrupted && !this.form.restore()) {
      this.rejectReason.value.set('');
      this.photos.clear();
    }
    this.present();
  }

  /** With what was entered last. */
  present(): void {
    this.sheet().open();
  }

  protected onRejectConfirm(): void {
    const defectLog = { content: this.rejectReason.value(), defectAttachments: this.photos.attachments() };
    this.form.keep();
    this.sheet().close();
    this.onConfirm.emit({ defectLog, version: this.defectDetails().version });
  }
}
