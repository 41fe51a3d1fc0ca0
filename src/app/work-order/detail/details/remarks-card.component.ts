import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../../core/custom-button/custom-button.component';
import { DetailCardComponent } from '../../../core/pieces/detail-card.component';
import type { WorkOrderRemark } from '../../order/work-order';
import type { WorkOrderDetail } from '../../order/work-order-detail';
import { OpenedOrder } from '../opened-order';

@Component({
  selector: 'app-remarks-card',
  imports: [CustomButtonComponent, DetailCardComponent, TranslatePipe],
  template: `
    <app-detail-card icon="comment" title="WORK_ORDER.REMARKS">
      @for (remark of orderDetail().remarks; track $index) {
        <div class="remark">
          <p>
            <span class="text">{{ remark.remarks }}</span>
            @if (remark.isUnsync) {
              <span class="material-icons-outlined" aria-hidden="true">sync_problem</span>
            }
          </p>
          <div class="below">
            <span>{{ remark.createdDate }}</span>
            @if (remark.remarkId && order.isEditable()) {
              <app-custom-button
                btnText="WORK_ORDER.EDIT"
                btnClass="text-icon-btn"
                matIcon="edit"
                (btnClick)="updateRemark.emit(remark)"
              />
            }
          </div>
        </div>
      } @empty {
        <p class="nothing">{{ 'WORK_ORDER.NO_REMARKS_YET' | translate }}</p>
      }
      @if (order.isEditable()) {
        <app-custom-button
          btnText="WORK_ORDER.ADD_REMARK"
          btnClass="text-icon-btn"
          matIcon="add_comment"
          (btnClick)="updateRemark.emit(undefined)"
        />
      }
    </app-detail-card>
  `,
  styles: `
    .remark {
      padding: var(--space-2) 0;
      border-top: 1px solid var(--color-line);

      &:first-of-type {
        padding-top: 0;
        border-top: 0;
      }
    }

    .text {
      overflow-wrap: anywhere;
      white-space: pre-wrap;
    }

    .material-icons-outlined {
      color: var(--color-alert);
      font-size: 18px;
      vertical-align: text-bottom;
    }

    .below {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 36px;
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
    }

    .nothing {
      color: var(--color-ink-muted);
    }
  `,
})
export class RemarksCardComponent {
  protected readonly order = inject(OpenedOrder);

  readonly orderDetail = input.required<WorkOrderDetail>();
  /** A remark to edit, or none for a new one. */
  readonly updateRemark = output<WorkOrderRemark | undefined>();
}
