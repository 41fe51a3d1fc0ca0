import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DateSheetComponent, type Refusal } from '../../../core/date/date-sheet.component';
import { Decision } from '../../../core/dialog/decision';
import type { WorkOrderDetail } from '../../order/work-order-detail';
import { OpenedOrder } from '../opened-order';
import { actualStarted, arrived, arrivedAndStarted } from '../order-changes';
import {
  actualStartRefusal,
  arrivalRefusal,
  bothRefusal,
  dateOf,
  pickableDays,
  type RecordedTime,
} from '../recorded-times';

/** The sheet in which a technician records the arrival or the actual start, or both at once. */
@Component({
  selector: 'app-time-sheet',
  imports: [DateSheetComponent, TranslatePipe],
  template: `
    <app-date-sheet
      [title]="isArrival() ? 'WORK_ORDER.ARRIVAL_TIME' : 'WORK_ORDER.ACTUAL_START'"
      [startDate]="days().startDate"
      [endDate]="days().endDate"
      [refusal]="dateErrorMessage()"
      [selectedDate]="selectedDate()"
      (selectedDateChange)="onDateChange($event)"
      (confirm)="onDateConfirmClick()"
    >
      @if (offersBoth()) {
        <label>
          {{ 'WORK_ORDER.ACTUAL_START_NOW' | translate }}
          <input
            type="checkbox"
            [checked]="actualStartCheckboxSelected()"
            (change)="actualStartCheckboxSelected.set(!actualStartCheckboxSelected())"
          />
        </label>
      }
    </app-date-sheet>
  `,
  styles: `
    label {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 52px;
      padding: 0 var(--space-4);
      border-top: 1px solid var(--color-line);
    }

    input {
      width: 22px;
      height: 22px;
      accent-color: var(--color-primary);
    }
  `,
})
export class TimeSheetComponent {
  private readonly order = inject(OpenedOrder);
  private readonly decision = new Decision();
  private readonly sheet = viewChild.required(DateSheetComponent);

  readonly orderDetail = input.required<WorkOrderDetail>();

  private readonly label = signal<RecordedTime>('arrival');
  protected readonly isArrival = computed(() => this.label() === 'arrival');
  protected readonly selectedDate = signal(new Date());
  /** When the sheet was opened: an order may be open for days. */
  private readonly now = signal(new Date());
  protected readonly days = computed(() => pickableDays(this.label(), this.orderDetail(), this.now()));
  protected readonly dateErrorMessage = signal<Refusal | undefined>(undefined);
  protected readonly actualStartCheckboxSelected = signal(false);
  protected readonly offersBoth = computed(() => this.isArrival() && !this.orderDetail().actualStartTime);

  setArrivalDate(): void {
    this.open('arrival', this.orderDetail().arrivalTime);
  }

  setActaulStartDate(): void {
    this.open('actualStart', this.orderDetail().actualStartTime);
  }

  protected onDateChange(date: Date): void {
    this.selectedDate.set(date);
    this.dateErrorMessage.set(undefined);
  }

  protected onDateConfirmClick(): void {
    void this.decision.make(async () => {
      const time = this.selectedDate();
      const both = this.offersBoth() && this.actualStartCheckboxSelected();
      const refusal = both
        ? bothRefusal(time)
        : (this.isArrival() ? arrivalRefusal : actualStartRefusal)(this.orderDetail(), time);
      this.dateErrorMessage.set(refusal);
      if (refusal) return false;

      const change = both ? arrivedAndStarted : this.isArrival() ? arrived : actualStarted;
      if (!(await this.order.record(change(time)))) return false;
      if (both) this.actualStartCheckboxSelected.set(false);
      this.sheet().dismiss();
      return true;
    });
  }

  private open(label: RecordedTime, recorded: string | null | undefined): void {
    this.label.set(label);
    this.now.set(new Date());
    this.onDateChange(dateOf(recorded));
    this.decision.ask();
    this.sheet().present();
  }
}
