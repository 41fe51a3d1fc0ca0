import { Component, input, type OnInit, signal } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { Subject } from 'rxjs';
import { TquiCursorTooltipDirective } from '../cursor-tooltip/tqui-cursor-tooltip.directive';
import { PressableDirective } from '../pressable.directive';
import type { DoughnutChartDatum } from './doughnut-segments';
import { TquiDoughnutChartGraphComponent } from './tqui-doughnut-chart-graph.component';

/** Shares of a whole: a ring and, beside it, each item with its number. */
@Component({
  selector: 'tqui-doughnut-chart',
  imports: [PressableDirective, TquiCursorTooltipDirective, TquiDoughnutChartGraphComponent],
  templateUrl: './tqui-doughnut-chart.component.html',
  styleUrl: './tqui-doughnut-chart.component.scss',
  host: { class: 'tqui-doughnut-chart' },
})
export class TquiDoughnutChartComponent implements OnInit {
  private readonly clicks = new Subject<DoughnutChartDatum>();

  readonly data = input<readonly DoughnutChartDatum[] | null | undefined>([]);
  readonly displaySummary = input(true);
  readonly strokeWidth = input(10);
  readonly gap = input(5);
  /** The item of a tapped legend row or segment: the page's own object. */
  readonly summaryDataClick = outputFromObservable(this.clicks);

  protected readonly hovered = signal<number | null>(null);
  protected readonly pressable = signal(false);

  ngOnInit(): void {
    this.pressable.set(this.clicks.observed);
  }

  protected select(index: number): void {
    // A finger never leaves the item: its hint would stay over the page that the tap opens
    if (this.pressable()) this.hovered.set(null);
    const datum = this.data()?.[index];
    if (datum) this.clicks.next(datum);
  }
}
