/*
 * Lets an NgModule-based page use the standalone range picker through one import.
 */
import { NgModule } from '@angular/core';
import { TquiDateRangePickerComponent } from './tqui-date-range-picker.component';

@NgModule({ imports: [TquiDateRangePickerComponent], exports: [TquiDateRangePickerComponent] })
export class TquiDateRangePickerModule {}
