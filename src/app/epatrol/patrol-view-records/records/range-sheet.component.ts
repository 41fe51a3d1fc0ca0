import { Component, computed, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import type { DateRange } from '../../../kit/fields/date-range-picker/date-range';
import { TquiDateRangePickerComponent } from '../../../kit/fields/date-range-picker/tqui-date-range-picker.component';
import { offeredDays } from './offered-days';
import type { DayRange } from './record-filters';

/** Asks for a period of three months at most that has come to its end by today. */
@Component({
  selector: 'app-range-sheet',
  imports: [TquiButtonModule, TquiDateRangePickerComponent, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="range-sheet">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="close()">
          {{ 'OVERVIEW_HISTORY.SELECT_DATE_RANGE' | translate }}
          <button type="button" tquiSuffix (click)="selectedRangeValue.set(null)">
            {{ 'COMMON.RESET' | translate }}
          </button>
        </tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          <tqui-date-range-picker
            [value]="selectedRangeValue()"
            [startDate]="offered().minDate"
            [endDate]="offered().maxDate"
            (valueChange)="selectedRangeValue.set($event)"
          />
        </tqui-modal-sheet-content>
        <tqui-modal-sheet-footer>
          <tqui-flat-button color="primary" [disabled]="!selectedRangeValue()?.end" (buttonClick)="apply()">{{
            'COMMON.APPLY' | translate
          }}</tqui-flat-button>
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styles: `
    // The card is the sheet's own element
    ::ng-deep .range-sheet {
      --tqui-modal-sheet-height: auto;
    }
  `,
})
export class RangeSheetComponent {
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private readonly today = signal(new Date());

  readonly applied = output<DayRange>();
  /** Closed without a choice. */
  readonly closed = output();

  protected readonly selectedRangeValue = signal<DateRange | null>(null);
  protected readonly offered = computed(() => offeredDays(this.selectedRangeValue(), this.today()));

  open(range: DayRange | null): void {
    this.today.set(new Date());
    this.selectedRangeValue.set(range);
    this.sheet().present();
  }

  protected close(): void {
    this.sheet().dismiss();
    this.closed.emit();
  }

  protected apply(): void {
    const { start, end } = this.selectedRangeValue() ?? {};
    if (!start || !end) return;
    this.sheet().dismiss();
    this.applied.emit({ start, end });
  }
}
