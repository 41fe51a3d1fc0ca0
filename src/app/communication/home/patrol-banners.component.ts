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
      <tqui-slides mode="paginated" [spaceBetween]="16" [(selectedIndex)]="selectedIndex">
        <tqui-slide><app-in-progress-patrol /></tqui-slide>
        <tqui-slide><app-work-order-banner /></tqui-slide>
      </tqui-slides>
    } @else {
      <app-in-progress-patrol />
    }
  `,
  // Under the slides stand their bullets.
  styles: `
    :host > app-in-progress-patrol {
      margin-bottom: var(--space-3);
    }
  `,
})
export class PatrolBannersComponent {
  protected readonly notice = inject(WorkOrderNotice);
  readonly selectedIndex = model.required<number>();
}
