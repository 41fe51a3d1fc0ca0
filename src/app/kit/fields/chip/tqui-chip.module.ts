/*
 * Lets an NgModule-based page use the standalone chip through one import.
 */
import { NgModule } from '@angular/core';
import { TquiChipComponent } from './tqui-chip.component';

@NgModule({ imports: [TquiChipComponent], exports: [TquiChipComponent] })
export class TquiChipModule {}
