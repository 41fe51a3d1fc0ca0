import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import type { TeammateWorkOrderCount } from '../../work-order/order/work-order-overview';

/** A member of a team with their work orders in numbers. */
@Component({
  selector: 'app-teammate-card',
  imports: [TranslatePipe],
  template: `
    @let person = teammates();
    <div class="head">
      <span class="avatar" [style.background]="color()">{{ initials() }}</span>
      <button type="button" (click)="selectUser.emit(person)">
        <span class="who">
          <strong>{{ person.userName }}</strong>
          <span class="number">{{ person.staffNo }}</span>
        </span>
        <span class="link">
          {{ 'WORK_ORDER.OVERVIEW' | translate
          }}<span class="material-icons-outlined" aria-hidden="true">chevron_right</span>
        </span>
      </button>
    </div>
    <dl>
      <div>
        <dd>{{ person.pendingCount }}</dd>
        <dt>{{ 'OVERVIEW.PENDING' | translate }}</dt>
      </div>
      <div>
        <dd>{{ person.inProgressCount }}</dd>
        <dt>{{ 'OVERVIEW.IN_PROGRESS' | translate }}</dt>
      </div>
      <div>
        <dd>{{ person.completedCount }}</dd>
        <dt>{{ 'OVERVIEW.COMPLETED' | translate }}*</dt>
      </div>
    </dl>
  `,
  styleUrl: './teammate-card.component.scss',
})
export class TeammateCardComponent {
  readonly teammates = input.required<TeammateWorkOrderCount>();

  readonly selectUser = output<TeammateWorkOrderCount>();

  protected readonly initials = computed(() => getNameInitials(this.teammates().userName));
  protected readonly color = computed(() => {
    const { userName } = this.teammates();
    return userName ? getAvatarColor(userName) : '#854BA0';
  });
}
