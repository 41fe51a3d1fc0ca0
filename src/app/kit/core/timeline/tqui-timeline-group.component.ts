import { Component, ViewEncapsulation } from '@angular/core';

/** Joins its entries with a line. */
@Component({
  selector: 'tqui-timeline-group',
  template: `<div class="tqui-timeline-group__container" role="list"><ng-content /></div>`,
  styles: `
    .tqui-timeline-group {
      display: block;
    }

    .tqui-timeline-group__container > .tqui-timeline:not(:last-child) {
      .tqui-timeline__line {
        display: block;
      }

      .tqui-timeline__right {
        padding-bottom: var(--space-4);
      }
    }
  `,
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-timeline-group' },
})
export class TquiTimelineGroupComponent {}
