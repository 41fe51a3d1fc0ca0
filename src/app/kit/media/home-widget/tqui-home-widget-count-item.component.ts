import { Component, input, ViewEncapsulation } from '@angular/core';

/** A number over its label. */
@Component({
  selector: 'tqui-home-widget-count-item',
  template: `
    <div class="tqui-home-widget-count-item__count">{{ count() }}</div>
    <div class="tqui-home-widget-count-item__label"><ng-content /></div>
  `,
  styles: `
    .tqui-home-widget-count-item {
      position: relative;
      display: block;
      padding: 10px 4px 10px 14px;
      font-weight: 600;
      line-height: var(--line-tight);
    }
    .tqui-home-widget-count-item__count {
      color: var(--tqui-home-widget-color);
      font-size: var(--text-xl);
    }
    .tqui-home-widget-count-item__label {
      color: var(--color-ink-muted);
      font-size: var(--text-xs);
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-home-widget-count-item' },
})
export class TquiHomeWidgetCountItemComponent {
  readonly count = input<string | number>('');
}
