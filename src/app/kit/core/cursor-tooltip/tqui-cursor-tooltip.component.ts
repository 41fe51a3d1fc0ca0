import { Component, input } from '@angular/core';

@Component({
  selector: 'tqui-cursor-tooltip',
  template: '{{ tooltipHintText() }}',
  styles: `
    :host {
      display: block;
      max-width: 240px;
      padding: var(--space-1) var(--space-3);
      color: var(--color-paper);
      font-size: var(--text-xs);
      text-align: center;
      white-space: pre-line;
      background: rgb(0 0 0 / 60%);
      border-radius: var(--radius-1);
    }
  `,
  host: { class: 'tqui-cursor-tooltip', role: 'tooltip' },
})
export class TquiCursorTooltipComponent {
  readonly tooltipHintText = input('');
}
