import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { Decision } from '../../../core/dialog/decision';
import { TquiButtonComponent } from '../../../kit/core/button/tqui-button.component';
import { TquiModalSheetComponent } from '../../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiTextareaFieldComponent } from '../../../kit/fields/textarea-field/tqui-textarea-field.component';
import type { WorkOrderRemark } from '../../order/work-order';
import { WorkOrderService } from '../../work-order.service';
import { OpenedOrder } from '../opened-order';
import { remarkAdded, remarkEdited } from '../order-changes';

const LIMIT = 120;

/** The sheet in which a remark is written or changed. */
@Component({
  selector: 'app-remark-sheet',
  imports: [TquiButtonComponent, TquiModalSheetModule, TquiTextareaFieldComponent, TranslatePipe],
  template: `
    <tqui-modal-sheet cardClass="work-order-sheet" [addKeyboardPadding]="true">
      <ng-template #whenOpen>
        <tqui-modal-sheet-header (closeClick)="closeModal()">{{
          (editRemark() ? 'WORK_ORDER.EDIT_REMARK' : 'WORK_ORDER.ADD_REMARK') | translate
        }}</tqui-modal-sheet-header>
        <tqui-modal-sheet-content>
          @let counter = 'WORK_ORDER.CHARACTERS' | translate: { number: textareaValue().length };
          <tqui-textarea-field
            #field
            enterkeyhint="enter"
            [rows]="3"
            [label]="'WORK_ORDER.REMARK' | translate"
            [value]="textareaValue()"
            [hint]="counter"
            [errorMessage]="isTooLong() ? counter : ''"
            (valueChanged)="onTextareaFieldChange(field.value())"
          />
        </tqui-modal-sheet-content>
        <tqui-modal-sheet-footer>
          <tqui-flat-button
            color="primary"
            [disabled]="!textareaValue().trim()"
            (buttonClick)="onRemarkSubmitClick()"
            >{{ 'COMMON.SUBMIT' | translate }}</tqui-flat-button
          >
        </tqui-modal-sheet-footer>
      </ng-template>
    </tqui-modal-sheet>
  `,
  styles: `
    tqui-modal-sheet-content {
      padding: var(--space-4) var(--space-4) 0;
    }
  `,
})
export class RemarkSheetComponent {
  private readonly order = inject(OpenedOrder);
  private readonly workOrders = inject(WorkOrderService);
  private readonly decision = new Decision();
  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private textareaValueChange = false;

  protected readonly editRemark = signal<WorkOrderRemark | undefined>(undefined);
  protected readonly textareaValue = signal('');
  protected readonly isTooLong = computed(() => this.textareaValue().length > LIMIT);

  /** Without a remark, for a new one. What was being written when a notification led away is still there. */
  updateRemark(remark?: WorkOrderRemark): void {
    if (!this.textareaValueChange || remark?.remarkId !== this.editRemark()?.remarkId) {
      this.textareaValue.set(remark?.remarks ?? '');
      this.textareaValueChange = false;
    }
    this.editRemark.set(remark);
    this.decision.ask();
    this.sheet().present();
  }

  protected onTextareaFieldChange(text: string): void {
    this.textareaValue.set(text);
    this.textareaValueChange = true;
  }

  protected onRemarkSubmitClick(): void {
    if (this.isTooLong()) return;
    void this.decision.make(async () => {
      const [text, remark] = [this.textareaValue(), this.editRemark()];
      const isStored = await this.order.record(remark ? remarkEdited(text, remark) : remarkAdded(text));
      if (isStored) this.dismiss();
      return isStored;
    });
  }

  protected closeModal(): void {
    // What is being stored closes the sheet itself.
    if (!this.decision.isPending) return;
    if (!this.textareaValueChange) return this.dismiss();
    this.workOrders.confirmLeave('WORK_ORDER.NO_SAVE_REMARK', () => this.dismiss());
  }

  private dismiss(): void {
    this.textareaValueChange = false;
    this.sheet().dismiss();
  }
}
