/*
 * Shows a value with projected label text beneath it. An item placed inside a section gets that
 * section through dependency injection and adds its title in brackets as visually hidden text,
 * read from the section's signal so that it follows a later change. Outside a section the
 * injection yields null and the extra text is left out.
 */
import { Component, inject, input, ViewEncapsulation } from '@angular/core';
import { TquiHomeWidgetSectionComponent } from './tqui-home-widget-section.component';

/** A number over its label. */
@Component({
  selector: 'tqui-home-widget-count-item',
  template: `
    <div class="tqui-home-widget-count-item__count">{{ count() }}</div>
    <div class="tqui-home-widget-count-item__label"><ng-content /></div>
    @if (section) {
      <span class="visually-hidden">({{ section.title() }})</span>
    }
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
  /** Read aloud, so that a number says of what it is. */
  protected readonly section = inject(TquiHomeWidgetSectionComponent, { optional: true });

  /**
   * Empty until bound, so the upper line is blank instead of showing a 0.
   */
  readonly count = input<string | number>('');
}
