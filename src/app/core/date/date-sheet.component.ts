import { Component, input, model, output, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonComponent } from '../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiDateTimePickerComponent } from '../../kit/fields/date-time-picker/tqui-date-time-picker.component';
import { everyDate } from '../../kit/fields/english-date';

/** Why a date can't be taken: an i18n key and its values. */
export interface Refusal {
  readonly key: string;
  readonly params: Readonly<Record<string, string>>;
}

/**
 * A sheet to pick one date in. The page judges it on `confirm`, and closes the sheet. Its own content stays in sight under
 * the calendar, which scrolls on a small phone.
 */
@Component({
  selector: 'app-date-sheet',
  imports: [TquiButtonComponent, TquiDateTimePickerComponent, TquiModalSheetModule, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="date-sheet" [addKeyboardPadding]="true">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="dismiss()">{{ title() | translate }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          @let reason = refusal();
          @let message = reason ? (reason.key | translate: reason.params) : '';
          <tqui-date-time-picker
            [value]="selectedDate()"
            [startDate]="startDate()"
            [endDate]="endDate()"
            [dateFilter]="dateFilter()"
            [hasTimePicker]="hasTimePicker()"
            [errorMessage]="message"
            (valueChange)="selectedDate.set($event)"
          />
          @if (message && !hasTimePicker()) {
            <!-- The picker has its own line for it only under the time -->
            <p class="refusal" role="alert">{{ message }}</p>
          }
        </tqui-modal-sheet-content>
        <ng-content />
        <tqui-modal-sheet-footer>
          <tqui-flat-button color="primary" (buttonClick)="confirm.emit()">{{
            confirmText() | translate
          }}</tqui-flat-button>
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styles: `
    // The card is the sheet's own element
    ::ng-deep .date-sheet {
      --tqui-modal-sheet-height: auto;
    }

    .refusal {
      padding: 0 var(--space-4) var(--space-3);
      color: var(--color-red);
      font-size: var(--text-s);
    }
  `,
})
export class DateSheetComponent {
  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  /** I18n keys. */
  readonly title = input.required<string>();
  readonly confirmText = input('COMMON.CONFIRM');
  readonly startDate = input<Date | null>(null);
  readonly endDate = input<Date | null>(null);
  /** Which days can be picked. */
  readonly dateFilter = input(everyDate);
  readonly hasTimePicker = input(true);
  readonly refusal = input<Refusal>();
  readonly selectedDate = model.required<Date>();
  readonly confirm = output();

  present(): void {
    this.sheet().present();
  }

  dismiss(): void {
    this.sheet().dismiss();
  }
}
