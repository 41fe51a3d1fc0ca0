import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { DetailCardComponent } from '../../core/pieces/detail-card.component';
import { PersonComponent } from '../../core/pieces/person.component';
import type { DefectReport } from '../records/defect-records';
import { DefectTables } from '../records/defect-tables';

const COLORS: Readonly<Record<string, string>> = {
  A: '#796f58',
  E: '#ba3d3e',
  C: '#908d89',
  P: '#339749',
  R: '#d29c04',
};

/** The work order that was made of the report, or the way to one. */
@Component({
  selector: 'app-linked-order-card',
  imports: [CustomButtonComponent, DetailCardComponent, PersonComponent, TranslatePipe],
  template: `
    <app-detail-card icon="work_outline" title="DEFECT_REPORT.LINKED_WORK_ORDER">
      @if (report().workOrder; as order) {
        <div class="order">
          <div>
            @if (order.status) {
              <span class="status" [style.--status]="color()">{{ status() }}</span>
            }
            <p class="number">{{ order.orderType }} {{ order.workOrderNo }}</p>
          </div>
          <div>
            @if (order.followUpByName) {
              <p class="muted">{{ 'DEFECT_REPORT.ASSIGNED_TO' | translate }}</p>
              <app-person [name]="order.followUpByName" />
            } @else {
              <p class="muted">{{ 'DEFECT_REPORT.NOT_ASSIGNED_YET' | translate }}</p>
            }
          </div>
        </div>
      } @else {
        <div class="none">
          <p class="muted">{{ 'DEFECT_REPORT.NOT_YET_CONVERTED' | translate }}</p>
          @if (mayConvert()) {
            <app-custom-button
              btnText="DEFECT_REPORT.CONVERT"
              btnClass="text-icon-btn"
              matIcon="send"
              [disable]="isLocked()"
              (btnClick)="convert.emit()"
            />
          }
        </div>
      }
    </app-detail-card>
  `,
  styleUrl: './fields.scss',
  styles: `
    .order {
      display: grid;
      grid-template-columns: 1fr 1fr;

      > * + * {
        padding-left: var(--space-4);
        border-left: 1px solid var(--color-line);
      }
    }

    .status {
      padding: 2px var(--space-2);
      color: var(--status, #968c75);
      font-size: var(--text-xs);
      font-weight: 600;
      background: color-mix(in srgb, var(--status, #968c75) 10%, transparent);
      border-radius: var(--radius-1);
    }

    .number {
      padding-top: var(--space-1);
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    .none {
      display: flex;
      flex-wrap: wrap;
      align-items: center;
      justify-content: space-between;
    }

    .muted {
      padding-bottom: var(--space-1);
      color: var(--color-ink-muted);
    }
  `,
})
export class LinkedOrderCardComponent {
  private readonly tables = inject(DefectTables);

  readonly report = input.required<DefectReport>();
  readonly mayConvert = input.required<boolean>();
  /** Nothing can be changed for the moment. */
  readonly isLocked = input.required<boolean>();
  readonly convert = output();

  private readonly code = computed(() => this.report().workOrder?.status ?? '');
  protected readonly color = computed(() => COLORS[this.code()]);
  /** A status that its table lacks shows as its code. */
  protected readonly status = computed(
    () => this.tables.pmsStatusList().find(({ code }) => code === this.code())?.description ?? this.code(),
  );
}
