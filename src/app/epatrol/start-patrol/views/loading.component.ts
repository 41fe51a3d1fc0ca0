import { Component } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** Covers the page while the guard waits for it, but for the way out in its top bar. */
@Component({
  selector: 'app-loading',
  imports: [TranslatePipe],
  template: `
    <div class="disc" role="status" [attr.aria-label]="'STARTPATROL.LOADING' | translate">
      <div class="ring"></div>
    </div>
  `,
  styles: `
    :host {
      position: fixed;
      inset: calc(56px + var(--safe-top)) 0 0;
      z-index: 100;
      display: grid;
      place-items: center;
      background: var(--color-veil);
    }

    .disc {
      display: grid;
      place-items: center;
      width: 64px;
      height: 64px;
      border-radius: 50%;
      background: var(--color-paper);
    }

    .ring {
      width: 32px;
      height: 32px;
      border: 3px solid var(--color-line);
      border-top-color: var(--color-primary);
      border-radius: 50%;
      animation: turn 0.7s linear infinite;
    }

    @keyframes turn {
      to {
        transform: rotate(1turn);
      }
    }
  `,
})
export class LoadingComponent {}
