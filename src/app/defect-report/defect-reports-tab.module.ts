import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { ReportDetailPageComponent } from './detail/report-detail-page.component';
import { DefectReportsTabComponent } from './list/defect-reports-tab.component';
import { reportRoutes } from './report-routes';

const routes: Routes = [
  { path: 'defect-list', component: DefectReportsTabComponent },
  { path: 'report-detail', component: ReportDetailPageComponent },
  ...reportRoutes,
];

/** The screens about defect reports. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DefectReportsTabModule {}
