import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { StatTabComponent } from './stat-tab.component';

@NgModule({ imports: [RouterModule.forChild([{ path: '', component: StatTabComponent }])] })
export class StatTabModule {}
