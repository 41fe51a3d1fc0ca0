import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { UserService } from '../../core/session/user.service';
import type { UnsyncContentItem } from '../queue/unsync-content-item';
import { WorkOrderService } from '../work-order.service';
import { UnsyncedItemComponent } from '../../core/unsynced-item/unsynced-item.component';

/** One queued change of a work order, with whatever has kept it from being sent. */
@Component({
  selector: 'app-card',
  imports: [TranslatePipe, UnsyncedItemComponent],
  templateUrl: './unsynced-content-card.component.html',
  styleUrl: './unsynced-content-card.component.scss',
})
export class UnsyncedContentCardComponent {
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly dialogs = inject(CustomDialogService);

  readonly contentItem = input.required<UnsyncContentItem>();

  protected readonly orderType = computed(() => {
    const { orderType } = this.contentItem();
    return ['A', 'B', 'C'].includes(orderType) ? `FM${orderType}` : orderType;
  });
  protected readonly mayRemove = computed(
    () => this.contentItem().module === 'workorder' && this.user.hasPermission('OVK_OP:dWOUnsync'),
  );
  protected readonly errors = computed(() => {
    const { errorMsg, onRetryError, handleUnsyncContent, uploadError } = this.contentItem();
    return [
      errorMsg,
      onRetryError && `onRetryError:${onRetryError}`,
      handleUnsyncContent && `handleUnsyncContent:${handleUnsyncContent}`,
      uploadError && `uploadError:${uploadError}`,
    ].filter((error) => !!error);
  });

  protected remove(): void {
    const { id } = this.contentItem();
    this.dialogs.ask({
      header: {
        class: 'session-expiring-img',
        src: 'assets/icon/error-page/system-error.svg',
        style: { 'text-align': 'center' },
        text: 'UNSYNED_CONTENTS.CONFIRM_REMOVE',
      },
      content: { class: 'session-expiring-dialog-content', text: 'UNSYNED_CONTENTS.MAY_BE_REMOVED' },
      primaryBtn: { onClick: () => void this.workOrders.removeUnsyncContentItem(id) },
      dialogWidth: '75vw',
    });
  }
}
