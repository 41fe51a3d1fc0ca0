import { Component, input, signal } from '@angular/core';
import { TquiCursorTooltipDirective } from '../cursor-tooltip/tqui-cursor-tooltip.directive';

const toPercentage = (width: number) => Math.min(Math.max(width, 0), 100);

/** One horizontal bar with its value; the page's content is its title. */
@Component({
  selector: 'tqui-bar-chart',
  imports: [TquiCursorTooltipDirective],
  template: `
    <div class="tqui-bar-chart__title"><ng-content /></div>
    <div class="tqui-bar-chart__row">
      <div
        class="tqui-bar-chart__track"
        tquiCursorTooltip
        [tooltipHintText]="tooltipHintText()"
        [isTooltipDisplaying]="isTooltipDisplaying()"
        (mouseenter)="isTooltipDisplaying.set(true)"
        (mouseleave)="isTooltipDisplaying.set(false)"
      >
        <div class="tqui-bar-chart__bar" [style.width.%]="barWidth()"></div>
      </div>
      <div class="tqui-bar-chart__value">{{ value() }}</div>
    </div>
  `,
  styles: `
    :host {
      display: block;
    }

    .tqui-bar-chart__row {
      display: flex;
      align-items: center;
      gap: var(--space-3);
    }

    .tqui-bar-chart__track {
      flex: 1;
      height: 10px;
      background: var(--color-ground);
      cursor: pointer;
    }

    .tqui-bar-chart__bar {
      height: 100%;
      background: var(--tqui-bar-chart-color, var(--color-stone));
    }

    .tqui-bar-chart__value {
      min-width: 60px;
      color: var(--color-grey-1);
      font-size: var(--text-m);
    }
  `,
  host: { class: 'tqui-bar-chart' },
})
export class TquiBarChartComponent {
  readonly tooltipHintText = input('');
  readonly value = input<number | string>(0);
  readonly barWidth = input(0, { transform: toPercentage });
  protected readonly isTooltipDisplaying = signal(false);
}
