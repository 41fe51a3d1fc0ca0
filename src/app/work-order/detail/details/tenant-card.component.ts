import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DetailCardComponent } from '../../../core/pieces/detail-card.component';
import { OtherApps } from '../../../platform/other-apps';
import type { WorkOrderDetail } from '../../order/work-order-detail';

@Component({
  selector: 'app-tenant-card',
  imports: [DetailCardComponent, TranslatePipe],
  template: `
    <app-detail-card icon="perm_contact_calendar" title="WORK_ORDER.TENANT">
      <p class="name">{{ orderDetail().tenantName }}</p>
      @if (lease(); as lease) {
        <p class="lease">{{ lease }}</p>
      }
      @if (orderDetail().contactName; as name) {
        <p class="line">
          <span class="material-icons-outlined" aria-hidden="true">person_outline</span>
          {{ name }}
        </p>
      }
      @if (orderDetail().contactPhoneNo; as phone) {
        <p class="line">
          <span class="material-icons-outlined" aria-hidden="true">call</span>
          {{ phone }}
          <button type="button" (click)="otherApps.dial(phone)">({{ 'WORK_ORDER.CALL' | translate }})</button>
        </p>
      }
    </app-detail-card>
  `,
  styles: `
    .name {
      font-size: var(--text-l);
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    .lease {
      color: var(--color-ink-muted);
    }

    .line {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: 32px;
    }

    .material-icons-outlined {
      color: var(--color-ink-muted);
      font-size: 18px;
    }

    button {
      min-width: var(--touch);
      min-height: var(--touch);
      margin: -6px 0;
      padding: 0;
      color: var(--color-primary-deep);
      font: inherit;
      font-weight: 600;
      background: none;
      border: 0;
      cursor: pointer;
    }
  `,
})
export class TenantCardComponent {
  readonly orderDetail = input.required<WorkOrderDetail>();

  protected readonly otherApps = inject(OtherApps);
  protected readonly lease = computed(() => {
    const { unitRef, leaseNo } = this.orderDetail();
    return [unitRef, leaseNo].filter(Boolean).join(' | ');
  });
}
