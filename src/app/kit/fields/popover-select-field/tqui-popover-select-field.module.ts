/*
 * Lets a module use the popover select field through one import.
 */
import { NgModule } from '@angular/core';
import { TquiPopoverSelectFieldComponent } from './tqui-popover-select-field.component';

@NgModule({ imports: [TquiPopoverSelectFieldComponent], exports: [TquiPopoverSelectFieldComponent] })
export class TquiPopoverSelectFieldModule {}
