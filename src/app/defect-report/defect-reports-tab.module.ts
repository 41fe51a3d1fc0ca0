import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { plainPage } from '../core/plain-page/plain-page.component';

const routes: Routes = [...plainPage('COMMUNICATION.DEFECT_REPORT')];

/** The screens about defect reports. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DefectReportsTabModule {}
