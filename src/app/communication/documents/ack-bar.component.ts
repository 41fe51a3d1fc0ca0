import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomButtonComponent } from '../../core/custom-button/custom-button.component';
import { FormatDatePipe } from '../../core/date/format-date.pipe';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import type { CommunicationDocument } from './communication-document';
import { documentTexts } from './document-texts';

/** Until when the open document must be acknowledged, or when it was. */
@Component({
  selector: 'app-ack-bar',
  imports: [CustomButtonComponent, FormatDatePipe, TranslatePipe],
  template: `
    <div>
      <p class="label">{{ label() | translate }}</p>
      <p class="time">{{ time() | formatDate: 'DD-MM-YYYY HH:mm' }}</p>
    </div>
    <app-custom-button
      matIcon="check"
      [btnText]="detailData().ack ? 'ACKNOWLEDGE.ACKNOWLEDGED' : 'ACKNOWLEDGE.ACKNOWLEDGE'"
      [btnClass]="canSend() ? 'text-btn' : 'text-disable-btn'"
      [disable]="!canSend()"
      (btnClick)="onAcknowledge.emit()"
    />
  `,
  styles: `
    :host {
      display: flex;
      flex: none;
      flex-wrap: wrap;
      gap: var(--space-2) var(--space-3);
      align-items: center;
      justify-content: space-between;
      padding: var(--space-2) var(--space-4) max(20px, var(--safe-bottom));
      background: #f5f5f4;
      border-top: 1px solid var(--color-line);
    }

    :host(.pending) {
      background: var(--color-primary-soft);

      .time {
        color: var(--color-alert);
      }
    }

    app-custom-button {
      --app-button-wrap: wrap;
    }

    .label {
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
      text-transform: uppercase;
    }

    .time {
      color: var(--color-ink-muted);
      font-size: var(--text-m);
      font-weight: 600;
    }
  `,
  hostDirectives: [TquiSnackbarAboveDirective],
  host: { '[class.pending]': 'isPending()' },
})
export class AckBarComponent {
  readonly detailData = input.required<CommunicationDocument>();
  readonly isSending = input(false);

  readonly onAcknowledge = output();

  private readonly texts = documentTexts(this.detailData);

  protected readonly isPending = computed(
    () => !this.detailData().ack && this.texts.ackDeadlineShow() !== null,
  );
  protected readonly canSend = computed(() => this.isPending() && !this.isSending());
  protected readonly label = computed(() => {
    if (this.detailData().ack) return 'ACKNOWLEDGE.ACKNOWLEDGE_AT';
    return this.isPending() ? 'ACKNOWLEDGE.ACKNOWLEDGE_BEFORE' : 'ACKNOWLEDGE.ACKNOWLEDGE_EXPIRED';
  });
  protected readonly time = computed(() => {
    const { ack, ackDate } = this.detailData();
    return ack ? ackDate : this.texts.ackDeadline();
  });
}
