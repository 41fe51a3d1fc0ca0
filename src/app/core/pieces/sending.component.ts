import { Component, input } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';

/** Stands above the buttons of a page, and tells what the user waits for there: something is sent, opened or renewed. */
@Component({
  selector: 'app-sending',
  imports: [IonSpinner, TranslatePipe],
  template: `
    <ion-spinner name="circular" />
    {{ text() | translate }}
  `,
  styles: `
    :host {
      position: fixed;
      bottom: calc(
        var(--sending-footer, max(78px + var(--safe-bottom), var(--tqui-snackbar-footer, 0px))) +
          var(--space-3)
      );
      left: 50%;
      z-index: 1;
      display: flex;
      gap: var(--space-2);
      align-items: center;
      padding: var(--space-2) var(--space-4);
      color: var(--color-paper);
      font-size: var(--text-s);
      white-space: nowrap;
      background: var(--color-ink);
      border-radius: 20px;
      // What it covers can still be tapped.
      pointer-events: none;
      // Most answers come sooner.
      animation: arrives 0.2s var(--sending-after, 1s) both;
      translate: -50%;
    }

    ion-spinner {
      width: 18px;
      height: 18px;
      color: inherit;
    }

    @keyframes arrives {
      from {
        opacity: 0;
      }
    }
  `,
  host: { role: 'status' },
})
export class SendingComponent {
  /** I18n key. */
  readonly text = input('COMMON.SENDING');
}
