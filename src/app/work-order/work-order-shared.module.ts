import { NgModule } from '@angular/core';
import { WorkOrderCardComponent } from './card/work-order-card.component';
import { WorkOrderSkeletonComponent } from './card/work-order-skeleton.component';
import { SeletUserComponent } from './staff/select-user/select-user.component';
import { WorkOrderToolbarComponent } from './toolbar/work-order-toolbar.component';

const pieces = [
  SeletUserComponent,
  WorkOrderCardComponent,
  WorkOrderSkeletonComponent,
  WorkOrderToolbarComponent,
];

/** What the work-order screens have in common. */
@NgModule({ imports: pieces, exports: pieces })
export class WorkOrderSharedModule {}
