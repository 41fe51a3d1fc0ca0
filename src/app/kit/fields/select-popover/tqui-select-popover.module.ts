import { NgModule } from '@angular/core';
import { TquiPopoverModule } from '../../core/popover/tqui-popover.module';
import { TquiSelectPopoverOptionDirective } from './tqui-select-popover-option.directive';
import { TquiSelectPopoverComponent } from './tqui-select-popover.component';

const pieces = [TquiSelectPopoverComponent, TquiSelectPopoverOptionDirective];

/** Brings the popover's trigger along: a page opens the list with it. */
@NgModule({ imports: pieces, exports: [...pieces, TquiPopoverModule] })
export class TquiSelectPopoverModule {}
