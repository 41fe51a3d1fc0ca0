/*
 * Makes the standalone expandable row available to code that imports an NgModule.
 */
import { NgModule } from '@angular/core';
import { TquiExpandableRowComponent } from './tqui-expandable-row.component';

@NgModule({ imports: [TquiExpandableRowComponent], exports: [TquiExpandableRowComponent] })
export class TquiExpandableRowModule {}
