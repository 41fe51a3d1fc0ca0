/*
 * Wraps projected items and puts a tappable heading above them while there is a title. The heading
 * is the element that feeds the inherited `taps` subject, so without a title `headerClick` has no
 * source of events, even when somebody listens.
 */
import { Component, input, ViewEncapsulation } from '@angular/core';
import { PressableDirective } from '../../core/pressable.directive';
import { HeaderTapsDirective, TappedHeader } from './header-taps';

/** Counts side by side, or rows, under a heading when there is a title. */
@Component({
  selector: 'tqui-home-widget-sub-section',
  imports: [HeaderTapsDirective, PressableDirective],
  template: `
    @if (title()) {
      <div
        class="tqui-home-widget-sub-section__header"
        [tquiPressable]="isPressable()"
        [tquiHeaderTaps]="taps"
      >
        <span class="tqui-home-widget-sub-section__header-text" role="heading" aria-level="4">{{
          title()
        }}</span>
      </div>
    }
    <div class="tqui-home-widget-sub-section__item-container"><ng-content /></div>
  `,
  styleUrl: './tqui-home-widget-sub-section.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-home-widget-sub-section',
    '[style.--tqui-home-widget-sub-section-color]': 'color() || null',
    '[attr.title]': 'null',
  },
})
export class TquiHomeWidgetSubSectionComponent extends TappedHeader {
  readonly title = input('');
  /**
   * Set on the host as a custom property; empty means null, which leaves the property unset.
   */
  readonly color = input('');
}
