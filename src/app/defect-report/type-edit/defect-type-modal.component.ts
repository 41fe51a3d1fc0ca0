import { Component, computed, input, linkedSignal, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { type ReportKind, textOf } from '../records/defect-kind';
import { type DefectReport, reportNumber } from '../records/defect-records';
import { judgeDefectTypeCodeKey } from '../records/defect-tables';
import { DefectTypeComponent } from '../defect-type/defect-type.component';
import { EditScreenComponent } from '../sheets/edit-screen.component';

/** The screen on which another type is chosen for a report, within its kind and region. */
@Component({
  selector: 'app-defect-type-modal',
  imports: [DefectTypeComponent, EditScreenComponent, TranslatePipe],
  template: `
    <app-edit-screen
      btnText="COMMON.CONFIRM"
      [title]="title() | translate"
      [subTitle]="defectNo()"
      (confirmed)="closed.emit(defectType())"
      (closed)="closed.emit(undefined)"
    >
      <app-defect-type
        [isUrgent]="isUrgent()"
        [defectType]="{ value: defectType() }"
        (onUpdated)="defectType.set($event.value)"
      />
    </app-edit-screen>
  `,
})
export class DefectTypeModalComponent {
  readonly defectDetails = input.required<DefectReport>();
  /** With the type that was confirmed, be it the old one; with nothing when the user has left. */
  readonly closed = output<string | undefined>();

  protected readonly defectType = linkedSignal(() => this.defectDetails().defectType);
  protected readonly defectNo = computed(() => reportNumber(this.defectDetails()));
  protected readonly title = computed(() =>
    textOf(this.defectDetails().urgent, 'DEFECT_REPORT.EDIT_DEFECT_TYPE'),
  );
  protected readonly isUrgent = computed((): ReportKind => {
    const { urgent, defectType } = this.defectDetails();
    if (urgent) return 1;
    return judgeDefectTypeCodeKey(defectType) === 'HK' ? 2 : 3;
  });
}
