import { Component, computed, input, output, signal, viewChild } from '@angular/core';
import { BlankModalSheetComponent, type BlankModalSheetOptions } from '../sheets/blank-modal-sheet.component';
import type { ReportKind } from '../records/defect-kind';
import type { CodeOption } from '../records/defect-tables';
import { DefectTypeComponent } from './defect-type.component';

/** The sheet in which the type of a general defect is chosen. It counts once it is confirmed. */
@Component({
  selector: 'app-type-sheet',
  imports: [BlankModalSheetComponent, DefectTypeComponent],
  template: `
    <app-blank-modal-sheet [options]="options" (onBtnClick)="confirm()">
      <ng-template #whenOpen>
        <app-defect-type
          [isUrgent]="kind()"
          [defectType]="pending() ?? defectType()"
          [showTips]="false"
          (onUpdated)="pending.set($event)"
        />
      </ng-template>
    </app-blank-modal-sheet>
  `,
})
export class TypeSheetComponent {
  private readonly sheet = viewChild.required(BlankModalSheetComponent);

  readonly kind = input.required<ReportKind>();
  /** The one that was confirmed last. */
  readonly defectType = input<CodeOption>();
  readonly confirmed = output<CodeOption>();

  protected readonly pending = signal<CodeOption | undefined>(undefined);
  protected readonly options: BlankModalSheetOptions = {
    title: 'DEFECT_REPORT.SELECT_DEFECT_GENERAL_TYPE',
    btnText: 'COMMON.CONFIRM',
    btnDisable: computed(() => !this.pending()),
  };

  open(): void {
    this.pending.set(undefined);
    this.sheet().open();
  }

  protected confirm(): void {
    const type = this.pending();
    if (type) this.confirmed.emit(type);
    this.sheet().close();
  }
}
