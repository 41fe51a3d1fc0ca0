/*
 * Draws a header over projected content. Clicks on the header go into the inherited `taps`
 * subject, which feeds `headerClick`; the base class checks once, in `ngOnInit`, whether that
 * subject has a subscriber and makes the header pressable if so.
 */
import { Component, computed, input, ViewEncapsulation } from '@angular/core';
import { PressableDirective } from '../../core/pressable.directive';
import { HeaderTapsDirective, TappedHeader } from './header-taps';

/** A framed part of a home widget; it holds sub-sections, and in its header what is marked `tquiSuffix`. */
@Component({
  selector: 'tqui-home-widget-section',
  imports: [HeaderTapsDirective, PressableDirective],
  template: `
    <div class="tqui-home-widget-section__header" [tquiPressable]="isPressable()" [tquiHeaderTaps]="taps">
      <span class="tqui-home-widget-section__icon" [style.background-image]="iconImage()"></span>
      <span class="tqui-home-widget-section__header-text" role="heading" aria-level="3">{{ title() }}</span>
      <span class="tqui-home-widget-section__suffix"><ng-content select="[tquiSuffix]" /></span>
    </div>
    <ng-content />
  `,
  styleUrl: './tqui-home-widget-section.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: {
    class: 'tqui-home-widget-section',
    '[style.--tqui-home-widget-section-color]': 'color() || null',
    '[attr.title]': 'null',
  },
})
export class TquiHomeWidgetSectionComponent extends TappedHeader {
  readonly title = input('');
  readonly iconUrl = input('');
  /**
   * An empty string turns into null in the host binding, which removes the custom property and
   * lets an inherited value apply.
   */
  readonly color = input('');
  /**
   * Null without a URL, so no inline background is set.
   */
  protected readonly iconImage = computed(() => (this.iconUrl() ? `url('${this.iconUrl()}')` : null));
}
