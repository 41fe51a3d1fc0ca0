import { Component, computed, effect, inject, input, untracked } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { defer, type Observable } from 'rxjs';
import { AttachmentContents } from '../../core/attachments/attachment-contents';
import { Figure } from '../../core/figure/figure';
import { isGone, isUnanswered } from '../../core/requests/api-error';
import { WorkOrderService } from '../work-order.service';
import type { OrderAttachment } from './attachments';

/** The picture of a signature, or why it can't be shown. */
@Component({
  selector: 'app-signature',
  imports: [TranslatePipe],
  template: `
    @if (picture.value(); as address) {
      <img [alt]="'WORK_ORDER.SIGNATURE_IMAGE' | translate" [src]="address" />
    } @else if (picture.failure()) {
      <p>{{ reason() | translate }}</p>
      @if (!isMissing()) {
        <button type="button" (click)="picture.retry()">{{ 'COMMON.RETRY' | translate }}</button>
      }
    } @else {
      <span class="skeleton skeleton__bar"></span>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      min-height: 96px;
      border: 1px solid var(--color-line);
      border-radius: var(--radius-1);
    }

    img {
      width: 100%;
      max-height: 200px;
      object-fit: contain;
    }

    p {
      padding: var(--space-3) var(--space-4);
      color: var(--color-ink-muted);
      font-size: var(--text-m);
    }

    button {
      min-height: var(--touch);
      padding: 0 var(--space-4);
      color: var(--color-stone-text);
      font: inherit;
      font-weight: 600;
      background: none;
      border: 0;
    }

    .skeleton__bar {
      width: 100%;
      height: 96px;
    }
  `,
})
export class SignatureComponent {
  private readonly contents = inject(AttachmentContents);
  private readonly workOrders = inject(WorkOrderService);

  readonly signature = input.required<OrderAttachment>();

  /** Another record of the same picture is no other picture. */
  private readonly key = computed(() => this.signature().key);
  protected readonly picture = new Figure<string>();
  protected readonly isMissing = computed(() => isGone(this.picture.failure()));
  protected readonly reason = computed(() => {
    if (this.isMissing()) return 'COMMON.CONTENT_NOT_AVAILABLE_DESC';
    const isUnreached = isUnanswered(this.picture.failure());
    return isUnreached ? 'COMMON.NO_NETWORK_CONNECTION' : 'CIRCULAR_MEMO.ERROR_TIPS';
  });

  constructor() {
    effect((onCleanup) => {
      const key = this.key();
      untracked(() => this.picture.load(defer(() => this.pictureOf(key))));
      onCleanup(() => this.picture.drop());
    });
  }

  private pictureOf(key: OrderAttachment['key']): Observable<string> {
    const content = this.signature().url ?? this.workOrders.getAttachmentImage(key);
    return this.contents.pictureOf({ key, content });
  }
}
