/*
 * Bundles the header and its items, so one import brings both tags to a template.
 */
import { NgModule } from '@angular/core';
import { TquiArrowHeaderItemComponent } from './tqui-arrow-header-item.component';
import { TquiArrowHeaderComponent } from './tqui-arrow-header.component';

const pieces = [TquiArrowHeaderItemComponent, TquiArrowHeaderComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiArrowHeaderModule {}
