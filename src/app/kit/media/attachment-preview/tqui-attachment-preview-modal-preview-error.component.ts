import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSvgIconModule } from '../../core/svg-icon/tqui-svg-icon.module';

@Component({
  selector: 'tqui-attachment-preview-modal-preview-error',
  imports: [TquiSvgIconModule, TranslatePipe],
  template: `
    @if (reason(); as reason) {
      <p role="alert">{{ reason | translate }}</p>
    } @else {
      <button type="button" [attr.aria-label]="'COMMON.RETRY' | translate" (click)="retry.emit()">
        <span tqui-svg-icon--refresh></span>
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      height: 100%;
    }

    p {
      max-width: 280px;
      padding: var(--space-4);
      text-align: center;
    }

    button {
      padding: var(--space-4);
      background: none;
      border: 0;
    }

    span {
      display: block;
      width: 32px;
      height: 32px;
    }
  `,
  host: { class: 'tqui-attachment-preview-modal-preview-error' },
})
export class TquiAttachmentPreviewModalPreviewErrorComponent {
  readonly reason = input<string>();
  readonly retry = output();
}
