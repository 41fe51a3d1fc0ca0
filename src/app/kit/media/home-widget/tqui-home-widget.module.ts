/*
 * Bundles the standalone home widget components, so that one import brings them all together with
 * what the common module exports.
 */
import { NgModule } from '@angular/core';
import { TquiCommonModule } from '../../core/slots/tqui-common.module';
import { TquiHomeWidgetCountItemComponent } from './tqui-home-widget-count-item.component';
import {
  TquiHomeWidgetDefaultItemComponent,
  TquiHomeWidgetWarnItemComponent,
} from './tqui-home-widget-row-items';
import { TquiHomeWidgetSectionComponent } from './tqui-home-widget-section.component';
import { TquiHomeWidgetSubSectionComponent } from './tqui-home-widget-sub-section.component';
import { TquiHomeWidgetComponent } from './tqui-home-widget.component';

/**
 * Serves both as imports and as exports below: Angular lets a module export a standalone component
 * only when it also imports it.
 */
const pieces = [
  TquiHomeWidgetComponent,
  TquiHomeWidgetSectionComponent,
  TquiHomeWidgetSubSectionComponent,
  TquiHomeWidgetCountItemComponent,
  TquiHomeWidgetDefaultItemComponent,
  TquiHomeWidgetWarnItemComponent,
];

@NgModule({ imports: pieces, exports: [...pieces, TquiCommonModule] })
export class TquiHomeWidgetModule {}
