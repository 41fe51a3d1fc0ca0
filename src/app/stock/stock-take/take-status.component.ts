import { Component, inject, input } from '@angular/core';
import type { StockTakeStatus } from './stock-take';
import { StatusTexts } from './status-texts';

/** What state a stock take is in, in the server's words. */
@Component({
  selector: 'app-take-status',
  template: `{{ texts.of(status()) }}`,
  styles: `
    :host {
      flex: none;
      min-width: 52px;
      padding: 2px var(--space-2);
      font-size: var(--text-xs);
      font-weight: 600;
      text-align: center;
      background: color-mix(in srgb, currentcolor 10%, transparent);
      border-radius: var(--radius-1);
    }

    :host:empty {
      background: none;
    }

    :host(.status_D) {
      color: var(--color-brown);
    }

    :host(.status_W) {
      color: var(--color-amber-deep);
    }

    :host(.status_A) {
      color: var(--color-green);
    }

    :host(.status_T) {
      color: var(--color-ink-muted);
      background: var(--color-ground);
    }
  `,
  host: { '[class]': '"status_" + status()' },
})
export class TakeStatusComponent {
  protected readonly texts = inject(StatusTexts);

  readonly status = input<StockTakeStatus>();
}
