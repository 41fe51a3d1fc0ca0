/*
 * Lets NgModule-based code use the progress bar, a standalone component, by importing one module.
 */
import { NgModule } from '@angular/core';
import { TquiProgressBarComponent } from './tqui-progress-bar.component';

@NgModule({ imports: [TquiProgressBarComponent], exports: [TquiProgressBarComponent] })
export class TquiProgressBarModule {}
