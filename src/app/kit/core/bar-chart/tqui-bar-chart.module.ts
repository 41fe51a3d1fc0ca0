import { NgModule } from '@angular/core';
import { TquiBarChartComponent } from './tqui-bar-chart.component';

@NgModule({ imports: [TquiBarChartComponent], exports: [TquiBarChartComponent] })
export class TquiBarChartModule {}
