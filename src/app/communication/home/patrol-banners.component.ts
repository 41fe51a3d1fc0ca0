import { Component, inject, model } from '@angular/core';
import { InProgressPatrolComponent } from '../../epatrol/in-progress-patrol/in-progress-patrol.component';
import { TquiSlidesModule } from '../../kit/media/slides/tqui-slides.module';
import { WorkOrderBannerComponent } from './work-order-banner.component';
import { WorkOrderNotice } from './work-order-notice';

/** The patrol that is running, and beside it what the user hears of work orders. */
@Component({
  selector: 'app-patrol-banners',
  imports: [InProgressPatrolComponent, TquiSlidesModule, WorkOrderBannerComponent],
  template: `
    @if (notice.isOpen()) {
      <tqui-slides mode="paginated" [(selectedIndex)]="selectedIndex">
        <tqui-slide><app-in-progress-patrol /></tqui-slide>
        <tqui-slide><app-work-order-banner /></tqui-slide>
      </tqui-slides>
    } @else {
      <app-in-progress-patrol />
    }
  `,
  styles: `
    // Under the slides stand their bullets.
    :host > app-in-progress-patrol {
      margin-bottom: var(--space-3);
    }

    // From edge to edge, so that the shadows of the banners aren't cut.
    tqui-slides {
      width: auto;
      margin: 0 calc(-1 * var(--space-3));

      app-in-progress-patrol,
      app-work-order-banner {
        margin: 0 var(--space-3);
      }
    }
  `,
})
export class PatrolBannersComponent {
  protected readonly notice = inject(WorkOrderNotice);
  readonly selectedIndex = model.required<number>();
}
