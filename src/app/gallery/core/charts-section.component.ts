import { Component, signal } from '@angular/core';
import { TquiBarChartModule } from '../../kit/core/bar-chart/tqui-bar-chart.module';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import type { DoughnutChartDatum } from '../../kit/core/doughnut-chart/doughnut-segments';
import { TquiDoughnutChartModule } from '../../kit/core/doughnut-chart/tqui-doughnut-chart.module';
import { TquiLineGraphModule } from '../../kit/core/line-graph/tqui-line-graph.module';

const colors = ['#ba3d3e', '#be904a', '#d29c04', '#339749', '#687eb8'];
const year = (size: number) =>
  Array.from({ length: 365 }, (_, day) => size * (2 + Math.sin(day / 20 + size)));

const statuses: DoughnutChartDatum[] = [
  { label: 'Unassigned', value: 4, color: colors[0], percentage: 20 },
  { label: 'Pending', value: 6, color: colors[1], percentage: 30, hint: 'Waiting for\nspare parts' },
  { label: 'In Progress', value: 0, color: colors[2], percentage: 0 },
  { label: '已完成並等候客戶確認', value: 10, color: colors[3], percentage: 50 },
];

@Component({
  selector: 'app-gallery-charts',
  imports: [TquiBarChartModule, TquiButtonModule, TquiDoughnutChartModule, TquiLineGraphModule],
  templateUrl: './charts-section.component.html',
  styles: `
    .card {
      margin-bottom: var(--space-3);
      padding: var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }
    strong {
      font-size: var(--text-2xl);
      line-height: 1;
    }
  `,
})
export class ChartsSectionComponent {
  protected readonly months = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun'];
  protected readonly counts = [
    12,
    { value: 30, hint: 'February: 30\n二月：30', onClick: () => this.tapped.set('February') },
    55,
    41,
    { value: 88, hint: 'May: 88' },
    70,
  ];
  protected readonly series = signal<{ color: string; data: number[] }[]>([]);
  protected readonly tapped = signal('none');
  protected readonly statuses = statuses;
  protected readonly many = Array.from({ length: 20 }, (_, index) => ({
    label: `Item ${index + 1}`,
    value: index + 1,
    color: colors[index % colors.length],
  }));

  protected showYear(): void {
    this.series.set([10, 20, 30].map((size, index) => ({ color: colors[index], data: year(size) })));
  }

  protected showNext(): void {
    this.series.update((series) => series.map(({ color, data }) => ({ color, data: data.toReversed() })));
  }
}
