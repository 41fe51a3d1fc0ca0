/*
 * Lets an NgModule-based page use the standalone counter through one import.
 */
import { NgModule } from '@angular/core';
import { TquiCounterComponent } from './tqui-counter.component';

@NgModule({ imports: [TquiCounterComponent], exports: [TquiCounterComponent] })
export class TquiCounterModule {}
