import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';

const loadChildren = () => import('./defect-reports-tab.module').then((m) => m.DefectReportsTabModule);

/** The screens stand below both prefixes; each is known by one address. */
const routes: Routes = [
  ...['', 'features', 'features/defect-list', 'defectReportsTab'].map((path) => ({
    path,
    pathMatch: 'full' as const,
    redirectTo: 'defectReportsTab/defect-list',
  })),
  ...['report-detail', 'report-defect', 'report-success'].map((page) => ({
    path: `defectReportsTab/${page}`,
    redirectTo: `features/${page}`,
  })),
  { path: 'features', loadChildren },
  { path: 'defectReportsTab', loadChildren },
  {
    path: 'statTab',
    loadChildren: () => import('../dashboard/defects/stat-tab.module').then((m) => m.StatTabModule),
  },
];

@NgModule({ imports: [RouterModule.forChild(routes)] })
export class DefectReportModule {}
