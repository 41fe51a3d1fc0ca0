import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PatrolRecordsComponent } from './patrol-records.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: PatrolRecordsComponent }])] })
export class PatrolRecordsModule {}
