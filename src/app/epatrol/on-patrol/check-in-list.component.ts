import {
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  input,
  output,
  viewChild,
  viewChildren,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { injectVirtualizer } from '@tanstack/angular-virtual';
import { keepSizeWhileHidden } from '../../core/card-list/hidden-page';
import type { PatrolLocationVo } from '../patrol-data';
import { StopBadgeComponent } from '../stop-badge/stop-badge.component';
import { StopPlaceComponent } from '../stop-badge/stop-place.component';

const TYPICAL_ROW = 76;

/** The stops of the running patrol. Only the rows in and near view exist. */
@Component({
  selector: 'app-check-in-list',
  imports: [StopBadgeComponent, StopPlaceComponent, TranslatePipe],
  templateUrl: './check-in-list.component.html',
  styleUrls: ['../stop-badge/stop-row.scss', './check-in-list.component.scss'],
})
export class CheckInListComponent {
  readonly stops = input.required<readonly PatrolLocationVo[]>();
  /** The expected stop. */
  readonly nowIndex = input.required<number>();

  /** By the position of the stop, from 0. */
  readonly openChecklist = output<number>();
  readonly openRemark = output<PatrolLocationVo>();

  private readonly scroller = viewChild.required<ElementRef<HTMLElement>>('scroller');
  private readonly rows = viewChildren<ElementRef<HTMLElement>>('row');
  private readonly virtualizer = injectVirtualizer<HTMLElement, HTMLElement>(() => ({
    scrollElement: this.scroller(),
    count: this.stops().length,
    estimateSize: () => TYPICAL_ROW,
    overscan: 5,
    // The button that floats above the list must not cover the last row for good.
    paddingEnd: 72,
    ...keepSizeWhileHidden,
  }));

  protected readonly height = computed(() => this.virtualizer.getTotalSize());
  protected readonly inView = computed(() => {
    const stops = this.stops();
    return this.virtualizer
      .getVirtualItems()
      .filter(({ index }) => index < stops.length)
      .map(({ index, start }) => {
        const [before, stop, next] = [stops[index - 1], stops[index], stops[index + 1]];
        const isElsewhere = before && stop.buildingCode !== before.buildingCode;
        return {
          index,
          start,
          stop,
          building: isElsewhere ? stop.buildingCode : '',
          connector: next && (next.patrolStatus === 'NEXT' ? 'south' : 'more_vert'),
        };
      });
  });
  /** Of the first stop, while that is in sight. */
  protected readonly topBuildingCode = computed(() =>
    this.virtualizer.scrollOffset() ? '' : this.stops()[0]?.buildingCode,
  );

  constructor() {
    afterRenderEffect(() =>
      this.rows().forEach(({ nativeElement }) => this.virtualizer.measureElement(nativeElement)),
    );
  }

  /** Shows the expected stop, below the two before it. */
  scrollToNowIndex(): void {
    this.virtualizer.scrollToIndex(Math.max(0, this.nowIndex() - 2), { align: 'start' });
  }
}
