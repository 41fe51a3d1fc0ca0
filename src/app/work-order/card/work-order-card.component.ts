import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../../core/pieces/avatar';
import { holdsAny } from '../../core/permission/permission';
import { UserService } from '../../core/session/user.service';
import type { OvkStatus } from '../../core/settings/enumerations';
import { orderStatuses } from '../order/order-status';
import { handleOperationCode } from '../order/order-types';
import { hasTenant, type WorkOrderCard } from '../order/work-order';
import { Handovers } from '../staff/select-user/handovers';
import { reportColor, reportTextKey, statusLabelKey, targetStartText } from './card-texts';

/** Where a card stands: in a column of its status, in a list of all of them, or on a day of the schedule. */
export type CardLayout = 'card' | 'list' | 'schedule';

/** One work order in a list. A tap anywhere opens it; its number is what the keyboard and a reader open it by. */
@Component({
  selector: 'app-card',
  imports: [IonSpinner, NgTemplateOutlet, TranslatePipe],
  templateUrl: './work-order-card.component.html',
  styleUrl: './work-order-card.component.scss',
  host: { '[class]': 'classes()', '[style]': 'colors()', '(click)': 'open()' },
})
export class WorkOrderCardComponent {
  private readonly user = inject(UserService);
  private readonly handovers = inject(Handovers);

  readonly page = input<CardLayout>('card');
  /** Has passed `withShownTime`, or for the schedule `withShownTarget`. */
  readonly itemData = input<WorkOrderCard>();
  readonly onCardClick = output<OvkStatus>();
  readonly onAddUserClick = output();

  protected readonly classes = computed(() => `${this.page()} ${this.itemData()?.ovkstatus ?? ''}`);
  protected readonly colors = computed(() => {
    const status = this.itemData()?.ovkstatus;
    const colors = status && orderStatuses[status]?.colors;
    return (
      colors && {
        '--status': colors.stripe ?? colors.fill,
        '--badge': colors.ground,
        '--badge-text': colors.onGround ?? colors.fill,
      }
    );
  });
  protected readonly view = computed(() => {
    const order = this.itemData();
    return (
      order && {
        reportText: reportTextKey(order),
        reportColor: reportColor(order),
        status: statusLabelKey(order.ovkstatus),
        tenant: hasTenant(order) ? order.tenantName : '',
        isHazard: order.sourceType === 'NEARMISS',
        target: this.page() === 'schedule' ? '' : targetStartText(order),
        avatarColor: getAvatarColor(order.followUpByName),
        initials: getNameInitials(order.followUpByName).toUpperCase(),
        mayAssign: holdsAny(this.user.permissions, ['OVK_OP:aWOApp', handleOperationCode(order.orderType)]),
      }
    );
  });

  /** Somebody has been found for it; the server hasn't agreed yet. */
  protected readonly isUnderWay = computed(() => {
    const order = this.itemData();
    return !!order && this.handovers.isUnderWay(order.workOrderId);
  });

  protected open(): void {
    const order = this.itemData();
    if (order) this.onCardClick.emit(order.ovkstatus);
  }

  protected addUser(event: Event): void {
    event.stopPropagation();
    this.onAddUserClick.emit();
  }
}
