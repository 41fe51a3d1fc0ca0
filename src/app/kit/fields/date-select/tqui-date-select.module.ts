/*
 * Lets an NgModule-based page use the standalone date select through one import.
 */
import { NgModule } from '@angular/core';
import { TquiDateSelectComponent } from './tqui-date-select.component';

@NgModule({ imports: [TquiDateSelectComponent], exports: [TquiDateSelectComponent] })
export class TquiDateSelectModule {}
