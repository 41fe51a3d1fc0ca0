import { Component, input } from '@angular/core';

/** The lines of an item in a bin, under the code of the one that the page isn't about. */
@Component({
  selector: 'app-lines-card',
  template: `
    <header>
      <h2>{{ code() }}</h2>
      <ng-content select="[badge]" />
    </header>
    @if (description(); as text) {
      <p>{{ text }}</p>
    }
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      margin: 0 var(--space-4) var(--space-3);
      padding: var(--space-3) var(--space-4) var(--space-1);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    header {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      justify-content: space-between;
      margin-bottom: var(--space-1);
    }

    h2 {
      font-size: var(--text-l);
      font-weight: 600;
      overflow-wrap: anywhere;
    }

    p {
      margin-bottom: var(--space-2);
      color: var(--color-ink-muted);
    }
  `,
})
export class LinesCardComponent {
  readonly code = input.required<string>();
  readonly description = input<string | null>();
}
