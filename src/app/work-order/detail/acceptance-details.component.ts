import { Component, computed, inject, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PersonComponent } from '../../core/pieces/person.component';
import { TquiModalSheetComponent } from '../../kit/core/modal-sheet/tqui-modal-sheet.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiStarRatingComponent } from '../../kit/fields/star-rating/tqui-star-rating.component';
import { RateState } from '../order/work-order';
import { dayAndTime } from '../order/work-order-detail';
import { signatureOf } from './attachments';
import { OpenedOrder } from './opened-order';
import { SignatureComponent } from './signature.component';

/** What the tenant has said to the finished work, as far as the order on this device tells it. */
@Component({
  selector: 'app-acceptance-details',
  imports: [
    PersonComponent,
    SignatureComponent,
    TquiModalSheetModule,
    TquiStarRatingComponent,
    TranslatePipe,
  ],
  templateUrl: './acceptance-details.component.html',
  styleUrl: './acceptance-details.component.scss',
})
export class AcceptanceDetailsComponent {
  protected readonly order = inject(OpenedOrder);
  protected readonly sheet = viewChild.required(TquiModalSheetComponent);

  protected readonly acceptanceDetail = computed(() => {
    const order = this.order.workOrderDetail();
    return {
      ...order,
      acceptedDate: order?.acceptedDate && dayAndTime(order.acceptedDate),
      signature: order && signatureOf(order),
    };
  });
  protected readonly rating = computed(() => RateState[this.acceptanceDetail().satisfaction ?? -1] ?? '');

  open(): void {
    this.sheet().present();
    // Of a completion that still waits to be sent the server knows nothing.
    if (!this.order.isUnsynced()) void this.order.load();
  }
}
