/*
 * Offers the doughnut chart, and its ring separately for pages that need no legend.
 */
import { NgModule } from '@angular/core';
import { TquiDoughnutChartGraphComponent } from './tqui-doughnut-chart-graph.component';
import { TquiDoughnutChartComponent } from './tqui-doughnut-chart.component';

const pieces = [TquiDoughnutChartComponent, TquiDoughnutChartGraphComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiDoughnutChartModule {}
