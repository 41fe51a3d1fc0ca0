import { Component, contentChild, inject, input } from '@angular/core';
import { TquiCardHeaderComponent } from './tqui-card-header.component';
import { TQUI_PLATFORM } from './tqui-platform';

/** A white card. It draws a header for its `title` and `iconUrl`, unless the page puts its own into it. */
@Component({
  selector: 'tqui-card',
  imports: [TquiCardHeaderComponent],
  template: `
    @if (!ownHeader() && (title() || iconUrl())) {
      <tqui-card-header [iconUrl]="iconUrl()">{{ title() }}</tqui-card-header>
    }
    <ng-content />
  `,
  styles: `
    :host {
      --tqui-card-color: var(--tqui-theme-color-500, rgb(0 0 0 / 87%));

      display: block;
      overflow: hidden;
      color: var(--tqui-card-color);
      background: var(--color-paper);
      border-radius: var(--radius-1);
      box-shadow: var(--shadow-card);
    }
  `,
  host: {
    class: 'tqui-card',
    '[class]': 'platformClass',
    '[style.--tqui-card-color]': 'color() || null',
    // Else the browser shows the title a second time, as a tooltip.
    '[attr.title]': 'null',
  },
})
export class TquiCardComponent {
  readonly title = input('');
  readonly iconUrl = input('');
  readonly color = input('');
  protected readonly platformClass = `tqui-card--${inject(TQUI_PLATFORM)}`;
  protected readonly ownHeader = contentChild(TquiCardHeaderComponent, { descendants: false });
}
