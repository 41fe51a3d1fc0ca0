import { Component, ViewEncapsulation } from '@angular/core';

/** A line of text, cut when it is too long, before what is marked `tquiSuffix`. */
@Component({
  selector: 'tqui-home-widget-default-item',
  template: `
    <span class="tqui-home-widget-default-item__item-text"><ng-content /></span>
    <ng-content select="[tquiSuffix]" />
  `,
  styleUrl: './tqui-home-widget-row-items.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-home-widget-default-item tqui-home-widget-row-item' },
})
export class TquiHomeWidgetDefaultItemComponent {}

/** The same line for what is urgent. */
@Component({
  selector: 'tqui-home-widget-warn-item',
  template: `
    <span class="tqui-home-widget-warn-item__item-text"><ng-content /></span>
    <ng-content select="[tquiSuffix]" />
  `,
  styleUrl: './tqui-home-widget-row-items.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-home-widget-warn-item tqui-home-widget-row-item' },
})
export class TquiHomeWidgetWarnItemComponent {}
