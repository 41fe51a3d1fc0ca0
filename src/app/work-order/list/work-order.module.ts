import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { WorkOrderComponent } from './work-order.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: WorkOrderComponent }])] })
export class WorkOrderModule {}
