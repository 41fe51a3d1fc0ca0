import { NgModule } from '@angular/core';
import { WorkOrderCardComponent } from './card/work-order-card.component';
import { WorkOrderSkeletonComponent } from './card/work-order-skeleton.component';

const pieces = [WorkOrderCardComponent, WorkOrderSkeletonComponent];

/** What the work-order screens have in common. */
@NgModule({ imports: pieces, exports: pieces })
export class WorkOrderSharedModule {}
