import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { DefectReportsTabComponent } from './list/defect-reports-tab.component';
import { reportRoutes } from './report-routes';

const routes: Routes = [
  { path: 'defect-list', component: DefectReportsTabComponent },
  {
    path: 'report-detail',
    loadComponent: () =>
      import('./detail/report-detail-page.component').then((m) => m.ReportDetailPageComponent),
  },
  ...reportRoutes,
];

/** The screens about defect reports. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DefectReportsTabModule {}
