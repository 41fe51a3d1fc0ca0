import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { plainPage } from '../core/plain-page/plain-page.component';
import { ReportDetailPageComponent } from './detail/report-detail-page.component';
import { DefectReportsTabComponent } from './list/defect-reports-tab.component';

const routes: Routes = [
  { path: 'defect-list', component: DefectReportsTabComponent },
  { path: 'report-detail', component: ReportDetailPageComponent },
  ...plainPage('COMMUNICATION.DEFECT_REPORT'),
];

/** The screens about defect reports. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DefectReportsTabModule {}
