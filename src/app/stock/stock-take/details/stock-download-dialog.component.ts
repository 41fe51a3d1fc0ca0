import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../../kit/core/dialog/tqui-dialog.module';
import type { TransferDialog } from './transfer-dialogs';

/** A question or a notice of the download bar. Only its buttons close it. */
@Component({
  selector: 'stock-download-dialog',
  imports: [TquiButtonModule, TquiDialogModule, TranslatePipe],
  template: `
    @if (dialog(); as shown) {
      <tqui-dialog width="280px" [isBlocking]="true">
        @if (shown.title; as title) {
          <tqui-dialog-header>
            @if (shown.icon; as icon) {
              <img src="assets/icon/stock-take/{{ icon }}.svg" alt="" />
            }
            @for (line of title; track $index) {
              <span class="line">{{ line | translate }}&ngsp;</span>
            }
          </tqui-dialog-header>
        }
        <tqui-dialog-content [class.alone]="!shown.title">
          <p>
            @for (part of shown.text; track $index) {
              {{ part | translate }}
            }
          </p>
          @if (shown.hint; as hint) {
            <p class="hint">{{ hint | translate }}</p>
          }
        </tqui-dialog-content>
        <tqui-dialog-footer>
          @if (shown.cancel; as cancel) {
            <tqui-stroked-button (buttonClick)="cancelled.emit()">{{
              cancel | translate
            }}</tqui-stroked-button>
          }
          <tqui-flat-button
            color="primary"
            [class]="shown.isRisky ? 'accent' : 'first'"
            (buttonClick)="confirmed.emit()"
            >{{ shown.confirm | translate }}</tqui-flat-button
          >
        </tqui-dialog-footer>
      </tqui-dialog>
    }
  `,
  styles: `
    tqui-dialog-header {
      text-align: center;
    }

    .line {
      display: block;
    }

    img {
      display: block;
      width: 48px;
      height: 48px;
      margin: 0 auto var(--space-3);
    }

    tqui-dialog-content {
      color: var(--color-ink-muted);
      font-size: var(--text-m);
      text-align: center;
      white-space: normal;
    }

    .alone {
      padding-top: var(--space-6);
      color: var(--color-ink);
    }

    .hint {
      margin-top: var(--space-2);
      color: var(--color-ink-muted);
      font-size: var(--text-s);
    }

    tqui-dialog-footer > * {
      flex: auto;
    }

    .first {
      order: -1;
    }

    .accent {
      --tqui-button-color: var(--color-gold);
    }
  `,
})
export class StockDownloadDialogComponent {
  /** Open while there is one. */
  readonly dialog = input<TransferDialog>();

  readonly confirmed = output();
  readonly cancelled = output();
}
