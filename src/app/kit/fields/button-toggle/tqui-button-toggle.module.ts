/*
 * Bundles the toggle and its group. One list serves as the imports and as part of the exports, so
 * a new piece needs adding only once.
 */
import { NgModule } from '@angular/core';
import { TquiCommonModule } from '../../core/slots/tqui-common.module';
import { TquiButtonToggleGroupComponent } from './tqui-button-toggle-group.component';
import { TquiButtonToggleComponent } from './tqui-button-toggle.component';

const pieces = [TquiButtonToggleComponent, TquiButtonToggleGroupComponent];

/** Brings the mark of a toggle's icon along. */
@NgModule({ imports: pieces, exports: [...pieces, TquiCommonModule] })
export class TquiButtonToggleModule {}
