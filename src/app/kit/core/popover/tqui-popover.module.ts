import { NgModule } from '@angular/core';
import { TquiPopoverTriggerForDirective } from './tqui-popover-trigger-for.directive';
import { TquiPopoverComponent } from './tqui-popover.component';

const pieces = [TquiPopoverComponent, TquiPopoverTriggerForDirective];

@NgModule({ imports: pieces, exports: pieces })
export class TquiPopoverModule {}
