import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DateSheetComponent, type Refusal } from '../../../core/date/date-sheet.component';
import { Decision } from '../../../core/dialog/decision';
import { TquiButtonComponent } from '../../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiBaseSelectFieldComponent } from '../../../kit/fields/base-select-field/tqui-base-select-field.component';
import type { WorkOrderDetail } from '../../order/work-order-detail';
import { WorkOrderService } from '../../work-order.service';
import { OpenedOrder } from '../opened-order';
import {
  scheduled,
  scheduleOf,
  type TargetField,
  targetRefusal,
  type TargetSchedule,
  targetText,
  withScheduledFlipped,
  withTarget,
  withTimeFlipped,
} from './target-schedule';

/** The full-screen editor of an order's target schedule. Closed without Submit, it leaves no trace. */
@Component({
  selector: 'edit-schedule',
  imports: [
    DateSheetComponent,
    TquiBaseSelectFieldComponent,
    TquiButtonComponent,
    TquiModalSheetModule,
    TranslatePipe,
  ],
  templateUrl: './edit-schedule.component.html',
  styleUrl: './edit-schedule.component.scss',
})
export class EditScheduleComponent {
  private readonly order = inject(OpenedOrder);
  private readonly workOrders = inject(WorkOrderService);
  private readonly translate = inject(TranslateService);
  private readonly decision = new Decision();
  private readonly screen = viewChild.required(TquiModalSheetComponent);
  private readonly dateSheet = viewChild.required(DateSheetComponent);
  private isDataChange = false;

  readonly orderDetailObj = input.required<WorkOrderDetail>();

  protected readonly schedule = signal<TargetSchedule>({
    scheduled: false,
    targetIncludeTime: false,
    targetStartTime: null,
    targetCompletionTime: null,
  });
  protected readonly type = signal<'add' | 'edit'>('add');
  private readonly areTimesRequired = signal(false);
  protected readonly fields = computed(() => [
    this.fieldOf('targetStartTime', 'WORK_ORDER.TARGET_START'),
    this.fieldOf('targetCompletionTime', 'WORK_ORDER.TARGET_END'),
  ]);

  // The date sheet, for one of the two

  protected readonly dateModalChange = signal<TargetField>('targetStartTime');
  protected readonly isStart = computed(() => this.dateModalChange() === 'targetStartTime');
  protected readonly selectedDate = signal(new Date());
  protected readonly dateErrorMessage = signal<Refusal | undefined>(undefined);

  open(): void {
    const schedule = scheduleOf(this.orderDetailObj());
    this.schedule.set(schedule);
    this.type.set(schedule.targetStartTime || schedule.targetCompletionTime ? 'edit' : 'add');
    this.areTimesRequired.set(false);
    this.isDataChange = false;
    this.decision.ask();
    this.screen().present();
  }

  protected scheduleChange(): void {
    this.change(withScheduledFlipped);
  }

  protected targetIncludeChange(): void {
    this.change(withTimeFlipped);
  }

  protected pick(field: TargetField): void {
    this.areTimesRequired.set(false);
    this.dateErrorMessage.set(undefined);
    this.dateModalChange.set(field);
    this.selectedDate.set(this.schedule()[field] ?? new Date());
    this.dateSheet().present();
  }

  protected onDateChange(date: Date): void {
    this.isDataChange = true;
    this.selectedDate.set(date);
    this.dateErrorMessage.set(undefined);
  }

  protected onDateConfirmClick(): void {
    const [field, date] = [this.dateModalChange(), this.selectedDate()];
    const refusal = targetRefusal(this.schedule(), field, date);
    this.dateErrorMessage.set(refusal);
    if (refusal) return;
    this.change((schedule) => withTarget(schedule, field, date));
    this.dateSheet().dismiss();
  }

  protected submitSchedule(): void {
    void this.decision.make(async () => {
      const schedule = this.schedule();
      const isWhole = !!schedule.targetStartTime && !!schedule.targetCompletionTime;
      this.areTimesRequired.set(true);
      if (schedule.scheduled && !isWhole) return false;
      const isStored = await this.order.record(scheduled(schedule, this.translate.instant('COMMON.TO')));
      if (isStored) this.screen().dismiss();
      return isStored;
    });
  }

  protected close(): void {
    // What is being stored closes the screen itself.
    if (!this.decision.isPending) return;
    if (!this.isDataChange) return this.screen().dismiss();
    this.workOrders.confirmLeave('COMMON.LEAVE_PAGE_WITHOUT_SAVE', () => this.screen().dismiss());
  }

  private change(edit: (schedule: TargetSchedule) => TargetSchedule): void {
    this.isDataChange = true;
    this.areTimesRequired.set(false);
    this.schedule.update(edit);
  }

  private fieldOf(name: TargetField, label: string) {
    const value = targetText(this.schedule(), name);
    return { name, label, value, error: this.areTimesRequired() && !value ? 'COMMON.FIELD_REQUIRED' : '' };
  }
}
