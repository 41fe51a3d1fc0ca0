/*
 * Bundles the picker with its time parts under one import.
 */
import { NgModule } from '@angular/core';
import { TquiDateTimePickerTimeControlComponent } from './tqui-date-time-picker-time-control.component';
import { TquiDateTimePickerTimeComponent } from './tqui-date-time-picker-time.component';
import { TquiDateTimePickerComponent } from './tqui-date-time-picker.component';

/**
 * One list for both sides: a module can export a standalone component only if it imports it.
 */
const pieces = [
  TquiDateTimePickerComponent,
  TquiDateTimePickerTimeControlComponent,
  TquiDateTimePickerTimeComponent,
];

@NgModule({ imports: pieces, exports: pieces })
export class TquiDateTimePickerModule {}
