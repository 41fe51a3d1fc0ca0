import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiUserItemModule } from '../../../kit/core/user-item/tqui-user-item.module';
import { TquiTagModule } from '../../../kit/fields/tag/tqui-tag.module';
import type { StaffRow } from '../../order/work-order';

/** A colleague, with how many orders they have to do. */
@Component({
  selector: 'app-staff-row',
  imports: [TquiTagModule, TquiUserItemModule, TranslatePipe],
  template: `
    @let person = row();
    <tqui-user-item>
      <tqui-user-item-avatar [style.background]="person.avatarBgColor">{{
        person.nameAbbr
      }}</tqui-user-item-avatar>
      <tqui-user-item-name>{{ person.showName }}</tqui-user-item-name>
      <tqui-user-item-description>{{ person.tradeDesc }} | {{ person.staffNo }}</tqui-user-item-description>
      <tqui-user-item-content>
        @for (load of workload() ? person.workOrders : []; track load.status) {
          @if (load.status === 'PENDING') {
            <tqui-tag class="pending">{{ 'WORK_ORDER.PENDING_LABEL' | translate }} {{ load.count }}</tqui-tag>
          } @else if (load.status === 'IN_PROGRESS') {
            <tqui-tag class="in-progress"
              >{{ 'WORK_ORDER.INPROGRESS_LABEL' | translate }} {{ load.count }}</tqui-tag
            >
          }
        } @empty {
          @if (workload() && !person.workOrders) {
            <tqui-tag class="awaited" aria-hidden="true">&nbsp;</tqui-tag>
          }
        }
      </tqui-user-item-content>
      @if (selected()) {
        <span
          tquiSuffix
          class="material-icons-outlined"
          role="img"
          [attr.aria-label]="'KIT.SELECTED' | translate"
          >check</span
        >
      }
    </tqui-user-item>
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-3) var(--space-4);
    }

    tqui-user-item-avatar {
      font-size: 14px;
    }

    tqui-user-item-content {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-1);
      margin-top: var(--space-1);

      &:empty {
        display: none;
      }
    }

    .pending {
      --tqui-tag-color: var(--color-brown);
      --tqui-tag-border-color: currentcolor;
    }

    .in-progress {
      --tqui-tag-color: var(--color-amber);
      --tqui-tag-border-color: currentcolor;
    }

    // Keeps the rows below where they are.
    .awaited {
      visibility: hidden;
    }

    .material-icons-outlined {
      margin-left: var(--space-3);
      color: var(--color-stone);
    }
  `,
})
export class StaffRowComponent {
  readonly row = input.required<StaffRow>();
  readonly selected = input(false);
  readonly workload = input(true);
}
