/*
 * Offers the line graph together with the component that adds a series to it.
 */
import { NgModule } from '@angular/core';
import { TquiLineGraphDataComponent } from './tqui-line-graph-data.component';
import { TquiLineGraphComponent } from './tqui-line-graph.component';

const pieces = [TquiLineGraphComponent, TquiLineGraphDataComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiLineGraphModule {}
