/*
 * Bundles the group and its entries, so one import brings both tags to a template.
 */
import { NgModule } from '@angular/core';
import { TquiTimelineGroupComponent } from './tqui-timeline-group.component';
import { TquiTimelineComponent } from './tqui-timeline.component';

const pieces = [TquiTimelineGroupComponent, TquiTimelineComponent];

@NgModule({ imports: pieces, exports: pieces })
export class TquiTimelineModule {}
