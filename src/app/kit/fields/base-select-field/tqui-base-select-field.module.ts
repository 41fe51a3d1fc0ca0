/*
 * Lets an NgModule-based page use the standalone select field through one import.
 */
import { NgModule } from '@angular/core';
import { TquiBaseSelectFieldComponent } from './tqui-base-select-field.component';

@NgModule({ imports: [TquiBaseSelectFieldComponent], exports: [TquiBaseSelectFieldComponent] })
export class TquiBaseSelectFieldModule {}
