/*
 * Hands the cursor tooltip directive to templates that import an NgModule.
 */
import { NgModule } from '@angular/core';
import { TquiCursorTooltipDirective } from './tqui-cursor-tooltip.directive';

@NgModule({ imports: [TquiCursorTooltipDirective], exports: [TquiCursorTooltipDirective] })
export class TquiCursorTooltipModule {}
