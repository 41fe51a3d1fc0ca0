import { Component, inject, output, signal, viewChild } from '@angular/core';
import { DateSheetComponent, type Refusal } from '../../../core/date/date-sheet.component';
import { UnsavedReport } from '../unsaved-report';
import { reportTimeRefusal } from './report-time';

/** The sheet in which a guard says when they saw a defect. */
@Component({
  selector: 'app-report-time-sheet',
  imports: [DateSheetComponent],
  template: `
    <app-date-sheet
      title="DEFECT_REPORT.SELECT_REPORT_TIME"
      confirmText="COMMON.DONE"
      [endDate]="today()"
      [refusal]="refusal()"
      [selectedDate]="time()"
      (selectedDateChange)="change($event)"
      (confirm)="confirm()"
    />
  `,
})
export class ReportTimeSheetComponent {
  private readonly unsaved = inject(UnsavedReport);
  private readonly sheet = viewChild.required(DateSheetComponent);

  readonly chosen = output<Date>();

  protected readonly time = signal(new Date());
  /** Taken anew at each opening: a form may be open past midnight. */
  protected readonly today = signal(new Date());
  protected readonly refusal = signal<Refusal | undefined>(undefined);

  open(current: Date): void {
    this.today.set(new Date());
    this.change(current);
    this.sheet().present();
  }

  protected change(time: Date): void {
    this.time.set(time);
    this.refusal.set(undefined);
  }

  protected confirm(): void {
    this.unsaved.changed();
    this.refusal.set(reportTimeRefusal(this.time()));
    if (this.refusal()) return;
    this.chosen.emit(this.time());
    this.sheet().dismiss();
  }
}
