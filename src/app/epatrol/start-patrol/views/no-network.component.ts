import { Component, inject, linkedSignal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiButtonModule } from '../../../kit/core/button/tqui-button.module';
import { TquiDialogModule } from '../../../kit/core/dialog/tqui-dialog.module';
import { Network } from '../../../platform/network';

/** A sign over the page while the device has no network, with what that means for a patrol. */
@Component({
  selector: 'noNetworkComponent',
  imports: [TquiButtonModule, TquiDialogModule, TranslatePipe],
  template: `
    @if (!closeNetWork()) {
      <div class="sign">
        <button type="button" (click)="showOfflinePage.set(true)">
          <span class="material-icons-outlined" aria-hidden="true">wifi_off</span>
          {{ 'STARTPATROL.OFFLINE_MODE' | translate }}
        </button>
        <button type="button" [attr.aria-label]="'COMMON.CLOSE' | translate" (click)="closeNetWork.set(true)">
          <span class="material-icons-outlined" aria-hidden="true">close</span>
        </button>
      </div>
    }

    <tqui-dialog width="320px" [isOpen]="showOfflinePage()">
      <tqui-dialog-content>
        <img src="assets/icon/ePatrol/offline.svg" width="72" height="72" alt="" />
        <h2>{{ 'COMMON.NO_NETWORK_CONNECTION' | translate }}</h2>
        <p>{{ 'STARTPATROL.NO_NETWORK_INFO' | translate }}</p>
      </tqui-dialog-content>
      <tqui-dialog-footer>
        <tqui-flat-button color="primary" (buttonClick)="showOfflinePage.set(false)">{{
          'COMMON.GOT_IT' | translate
        }}</tqui-flat-button>
      </tqui-dialog-footer>
    </tqui-dialog>
  `,
  styles: `
    .sign {
      display: flex;
      align-items: center;
      width: max-content;
      margin: var(--space-2) auto max(var(--space-3), var(--safe-bottom));
      border-radius: var(--radius-round);
      color: var(--color-paper);
      font-size: var(--text-m);
      background: var(--color-ink);
      box-shadow: var(--shadow-float);
    }

    .sign button {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      min-height: var(--touch);
      padding: 0 var(--space-3);
      border: 0;
      color: inherit;
      font: inherit;
      background: none;
      cursor: pointer;
    }

    .material-icons-outlined {
      font-size: 20px;
    }
  `,
  styleUrl: '../../../core/dialog/notice.scss',
})
export class NoNetworkComponent {
  private readonly online = inject(Network).online;
  /** Until the network is lost again. */
  protected readonly closeNetWork = linkedSignal(() => this.online());
  /** Until the network is back. */
  protected readonly showOfflinePage = linkedSignal({ source: this.online, computation: () => false });
}
