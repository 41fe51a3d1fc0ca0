import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { OverviewPageComponent } from './overview-page.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: OverviewPageComponent }])] })
export class OverviePatrolwModule {}
