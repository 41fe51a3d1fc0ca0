import { Component, computed, inject, input, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { answerOf } from '../../core/requests/answer-of';
import { UserService } from '../../core/session/user.service';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiStarRatingComponent } from '../../kit/fields/star-rating/tqui-star-rating.component';
import { Network } from '../../platform/network';
import { RateState, type WorkOrder } from '../work-order';
import { dayAndTime } from '../work-order-detail';
import { WorkOrderService } from '../work-order.service';
import { OpenedOrder } from './opened-order';
import type { AcceptanceData } from './order-changes';
import { PersonComponent } from './person.component';

/** What the tenant has said to the finished work, as the server knows it or as it was said in this visit. */
@Component({
  selector: 'app-acceptance-details',
  imports: [PersonComponent, TquiModalSheetModule, TquiStarRatingComponent, TranslatePipe],
  templateUrl: './acceptance-details.component.html',
  styleUrl: './acceptance-details.component.scss',
})
export class AcceptanceDetailsComponent {
  private readonly order = inject(OpenedOrder);
  private readonly attachments = inject(AttachmentContents);
  private readonly workOrders = inject(WorkOrderService);
  private readonly user = inject(UserService);
  private readonly network = inject(Network);
  protected readonly sheet = viewChild.required(TquiModalSheetComponent);

  /** What the tenant has said in this visit. */
  readonly acceptanceDataBackup = input<AcceptanceData>();

  private readonly fetched = signal<{ order?: WorkOrder; signature?: string }>({});
  protected readonly acceptanceDetail = computed(() => {
    const { order, signature } = this.fetched();
    const backup = this.acceptanceDataBackup();
    const acceptedDate = order?.acceptedDate || backup?.acceptedDate;
    return {
      acceptedContactName: order?.acceptedContactName || backup?.currentAcceptedBy,
      satisfaction: order?.satisfaction ?? backup?.satisfactoryLevel,
      signature: signature || backup?.signature,
      acceptedDate: acceptedDate && dayAndTime(acceptedDate),
      // Whoever only looks at it has not completed it.
      acceptedByName: order?.acceptedByName || (backup && this.user.currentUserInfo.displayName),
    };
  });
  protected readonly rating = computed(() => RateState[this.acceptanceDetail().satisfaction ?? -1] ?? '');

  open(): void {
    this.sheet().present();
    if (!this.network.online()) return;
    this.load().catch((error: unknown) => console.error('The acceptance stays as it was known', error));
  }

  private async load(): Promise<void> {
    const shown = this.order.workOrderDetail();
    if (!shown) return;
    const key = shown.documents?.find(({ isSignature }) => isSignature)?.documentId;
    const [order, signature] = await Promise.all([
      answerOf(this.workOrders.getWorkOrderDetail(shown.workOrderId)),
      key ? this.attachments.pictureOf({ key, content: this.workOrders.getAttachmentImage(key) }) : undefined,
    ]);
    if (order) this.fetched.set({ order, signature });
  }
}
