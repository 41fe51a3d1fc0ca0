/*
 * Draws each segment as a full SVG circle, which its dash pattern cuts down to an arc and its
 * rotation turns into place. Hovering is not remembered here: the circles report an index, and the
 * owner passes it back as `hoverItemIndex` to dim the others.
 */
import { Component, computed, input, output } from '@angular/core';
import { type DoughnutChartDatum, doughnutSegments, RADIUS } from './doughnut-segments';

/** The ring of a doughnut chart, with the page's content in its centre. */
@Component({
  selector: 'tqui-doughnut-chart-graph',
  template: `
    <div class="tqui-doughnut-chart-graph__content"><ng-content /></div>
    <svg
      class="tqui-doughnut-chart-graph__ring"
      [attr.viewBox]="'0 0 ' + size() + ' ' + size()"
      aria-hidden="true"
    >
      @for (segment of segments(); track $index) {
        <circle
          [attr.cx]="size() / 2"
          [attr.cy]="size() / 2"
          [attr.r]="radius"
          [attr.stroke-width]="strokeWidth()"
          [attr.stroke-dasharray]="segment.dashPattern"
          [attr.transform]="segment.rotation"
          [style.stroke]="segment.color"
          [style.opacity]="isDimmed($index) ? 0.4 : 1"
          (mouseenter)="hoverIndexChange.emit($index)"
          (mouseleave)="hoverIndexChange.emit(null)"
          (click)="clickIndexChange.emit($index)"
        />
      }
    </svg>
  `,
  styleUrl: './tqui-doughnut-chart-graph.component.scss',
  host: { class: 'tqui-doughnut-chart-graph' },
})
export class TquiDoughnutChartGraphComponent {
  readonly data = input<readonly DoughnutChartDatum[] | null | undefined>([]);
  readonly strokeWidth = input(10);
  readonly gap = input(5);
  readonly hoverItemIndex = input<number | null>(null);
  readonly hoverIndexChange = output<number | null>();
  /**
   * The empty ring reports 0 as well, even when `data` has no items, so a listener must check that
   * the item exists.
   */
  readonly clickIndexChange = output<number>();

  protected readonly radius = RADIUS;
  /**
   * Half of the stroke lies outside the radius on either side: a stroke of 10 needs 2 * 70 + 10 =
   * 150.
   */
  protected readonly size = computed(() => 2 * RADIUS + this.strokeWidth());
  protected readonly segments = computed(() =>
    doughnutSegments(this.data() ?? [], this.gap(), this.strokeWidth()),
  );

  protected isDimmed(index: number): boolean {
    const hovered = this.hoverItemIndex();
    // There is a first segment even without data, since the empty ring stands in for it. Its index
    // matches no particular item, so it is never dimmed.
    const isEmptyRing = !this.segments()[0].dashPattern;
    return hovered !== null && hovered !== index && !isEmptyRing;
  }
}
