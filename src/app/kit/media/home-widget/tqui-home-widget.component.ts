import { Component, input, ViewEncapsulation } from '@angular/core';
import { PressableDirective } from '../../core/pressable.directive';
import { HeaderTapsDirective, TappedHeader } from './header-taps';

/** The white card of one area on the home page; it holds sections. */
@Component({
  selector: 'tqui-home-widget',
  imports: [HeaderTapsDirective, PressableDirective],
  template: `
    <div class="tqui-home-widget__title-row" [tquiPressable]="isPressable()" [tquiHeaderTaps]="taps">
      <span class="tqui-home-widget__title-rect"></span>
      <span class="tqui-home-widget__title-text" role="heading" aria-level="2">{{ title() }}</span>
    </div>
    <div class="tqui-home-widget__section-container"><ng-content /></div>
  `,
  styleUrl: './tqui-home-widget.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-home-widget',
    '[style.--tqui-home-widget-color]': 'color() || null',
    // Else the browser shows the title a second time, as a tooltip.
    '[attr.title]': 'null',
  },
})
export class TquiHomeWidgetComponent extends TappedHeader {
  readonly title = input('');
  readonly color = input('');
}
