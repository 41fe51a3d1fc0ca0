/*
 * Measures its element and derives the whole drawing from that size. The measured width and
 * height, with the paddings, make up the frame; lines, areas and labels are computed from the
 * frame and recomputed when it or their inputs change. Until the first measurement there is no
 * frame, and the computed lists stay empty. New drawings also clear the hint on show.
 */
import {
  afterNextRender,
  Component,
  computed,
  contentChildren,
  ElementRef,
  inject,
  input,
  linkedSignal,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounce } from '../../debounce';
import { observeResize } from '../../element-resize';
import {
  drawSeries,
  type GraphFrame,
  type HintPoint,
  isEmptySeries,
  type LineGraphPoint,
  xStep,
  yStep,
} from './line-graph-geometry';
import { TquiLineGraphDataComponent } from './tqui-line-graph-data.component';

const BAND = 28;

/** Lines over time: its own `data`, or one line for each `tqui-line-graph-data` in it. */
@Component({
  selector: 'tqui-line-graph',
  templateUrl: './tqui-line-graph.component.html',
  styleUrl: './tqui-line-graph.component.scss',
  host: { class: 'tqui-line-graph' },
})
export class TquiLineGraphComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  readonly data = input<readonly LineGraphPoint[]>([]);
  readonly yAxisMax = input(100);
  readonly xAxisLabels = input<readonly string[]>([]);
  readonly yAxisLabels = input<readonly string[]>([]);
  readonly emptyText = input('');
  readonly paddingTop = input(BAND);
  readonly paddingBottom = input(BAND);
  readonly paddingLeft = input(BAND);
  readonly paddingRight = input(BAND);

  /**
   * Finds series that are nested in other elements too, not just direct children.
   */
  private readonly children = contentChildren(TquiLineGraphDataComponent, { descendants: true });
  private readonly width = signal(0);
  private readonly height = signal(0);

  /** Nothing is drawn before the element has a size. */
  protected readonly frame = computed<GraphFrame | undefined>(() =>
    this.width() > 0 && this.height() > 0
      ? {
          width: this.width(),
          height: this.height(),
          top: this.paddingTop(),
          right: this.paddingRight(),
          bottom: this.paddingBottom(),
          left: this.paddingLeft(),
        }
      : undefined,
  );
  /**
   * A single child is enough for the graph's own `data` to be ignored. That data has no colour of
   * its own, hence null.
   */
  private readonly series = computed(() =>
    this.children().length > 0
      ? this.children().map((child) => ({ points: child.data(), color: child.color() }))
      : [{ points: this.data(), color: null }],
  );
  /**
   * A series without points counts as empty too.
   */
  protected readonly isEmpty = computed(() => this.series().every(({ points }) => isEmptySeries(points)));
  protected readonly drawings = computed(() => {
    const frame = this.frame();
    if (!frame) return [];
    // The first series sets the spacing for all of them, so that points with the same index share
    // an x. A series with more points than the first runs past the right edge of the plot.
    const step = xStep(this.series()[0].points.length, frame);
    return this.series().map(({ points, color }) => ({
      color,
      ...drawSeries(points, step, this.yAxisMax(), frame),
    }));
  });
  protected readonly xLabels = computed(() => {
    const [frame, labels] = [this.frame(), this.xAxisLabels()];
    if (!frame) return [];
    const width = xStep(labels.length, frame);
    // Each label gets a box one step wide, centred on its point. With a step of 61 and a left band
    // of 28, the first box starts at 28 - 30.5 = -2.5.
    return labels.map((text, index) => ({ text, width, left: frame.left + (index - 0.5) * width }));
  });
  protected readonly yLabels = computed(() => {
    const [frame, labels] = [this.frame(), this.yAxisLabels()];
    if (!frame) return [];
    const step = yStep(labels.length, frame);
    // The labels run from bottom to top. Five of them in a plot of 104 px are 20.8 px apart: below
    // a top band of 28, the first stands at 28 + 4 * 20.8 = 111.2 and the last at 28.
    return labels.map((text, index) => ({ text, y: frame.top + (labels.length - 1 - index) * step }));
  });
  /** The hint on show, until its point is drawn anew: a point that goes away says nothing of it. */
  protected readonly hint = linkedSignal<unknown, HintPoint | undefined>({
    source: this.drawings,
    computation: () => undefined,
  });

  constructor() {
    // The element has no size to read before it has been rendered.
    afterNextRender(() => this.measure());
    observeResize(this.host)
      .pipe(takeUntilDestroyed())
      .subscribe(debounce(() => this.measure(), 100));
  }

  private measure(): void {
    // Setting an unchanged size notifies nobody, so the drawings and the hint on show stay as they
    // are.
    this.width.set(this.host.clientWidth);
    this.height.set(this.host.clientHeight);
  }
}
