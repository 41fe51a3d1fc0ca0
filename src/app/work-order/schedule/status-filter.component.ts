import { Component, input, output, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiMultiSelectModalSheetComponent } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.component';
import { TquiMultiSelectModalSheetModule } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import type { StatusOption } from './schedule-view';

/** The sheet that narrows the schedule to some statuses. Nothing counts until it is applied. */
@Component({
  selector: 'app-schedule-status-filter',
  imports: [TquiButtonModule, TquiMultiSelectModalSheetModule, TranslatePipe],
  template: `
    <tqui-multi-select-modal-sheet
      cardClass="schedule-filter-status-modal-sheet"
      [options]="multiOptions()"
      [selectedOptions]="modalSelectedOptions()"
      (selectedOptionChange)="modalSelectedOptions.set($event)"
    >
      <tqui-modal-sheet-header (closeClick)="sheet().dismiss()">
        {{ 'SCHEDULE.FILTER_BY_STATUS' | translate }}
        <button tquiSuffix type="button" (click)="modalSelectedOptions.set([...defaultOptions()])">
          {{ 'COMMON.RESET' | translate }}
        </button>
      </tqui-modal-sheet-header>
      <tqui-modal-sheet-footer>
        <tqui-flat-button color="primary" (buttonClick)="confirm()">
          {{ 'COMMON.APPLY' | translate }}
        </tqui-flat-button>
      </tqui-modal-sheet-footer>
    </tqui-multi-select-modal-sheet>
  `,
  styles: `
    .schedule-filter-status-modal-sheet {
      --tqui-modal-sheet-height: auto;

      .tqui-flat-button {
        flex: 1;
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
})
export class StatusFilterComponent {
  readonly multiOptions = input.required<readonly StatusOption[]>();
  readonly defaultOptions = input.required<readonly StatusOption[]>();
  readonly apply = output<readonly StatusOption[]>();

  protected readonly sheet = viewChild.required(TquiMultiSelectModalSheetComponent);
  protected readonly modalSelectedOptions = signal<readonly StatusOption[]>([]);

  /** Begins with the selection in force. */
  open(selected: readonly StatusOption[]): void {
    this.modalSelectedOptions.set([...selected]);
    this.sheet().present();
  }

  protected confirm(): void {
    this.sheet().dismiss();
    this.apply.emit(this.modalSelectedOptions());
  }
}
