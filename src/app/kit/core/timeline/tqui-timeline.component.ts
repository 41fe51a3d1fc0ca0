/*
 * Draws one timeline entry: a badge and a line on the left, the timestamp and projected content on
 * the right. The group's unencapsulated styles find the line by class name, so renaming it here
 * breaks them.
 */
import { Component, input } from '@angular/core';

@Component({
  selector: 'tqui-timeline',
  template: `
    <div class="tqui-timeline__left">
      <span class="tqui-timeline__badge">
        @if (iconUrl()) {
          <img class="tqui-timeline__icon" [src]="iconUrl()" alt="" />
        }
      </span>
      <span class="tqui-timeline__line"></span>
    </div>
    <div class="tqui-timeline__right">
      <div class="tqui-timeline__timestamp">{{ timestamp() }}</div>
      <ng-content />
    </div>
  `,
  styleUrl: './tqui-timeline.component.scss',
  host: { class: 'tqui-timeline', role: 'listitem' },
})
export class TquiTimelineComponent {
  readonly timestamp = input('');
  /**
   * Empty leaves the badge without an image.
   */
  readonly iconUrl = input('');
}
