import type { Routes } from '@angular/router';
import { DefectDetailsLeaveGuard, DefectSubmitLeaveGuard } from './leave-guards';

/** The pages of a patrol on which defects are reported and read. */
export const defectRoutes: Routes = [
  {
    path: 'reportDefect/:type',
    canDeactivate: [DefectDetailsLeaveGuard],
    loadComponent: () => import('./form/defect-details.component').then((m) => m.DefectDetailsComponent),
  },
  {
    path: 'defectSubmit/:type',
    canDeactivate: [DefectSubmitLeaveGuard],
    loadComponent: () =>
      import('./confirmation/defect-submit.component').then((m) => m.DefectSubmitComponent),
  },
  {
    path: 'defectReportList',
    loadComponent: () =>
      import('./list/defect-report-list.component').then((m) => m.DefectReportListComponent),
  },
  {
    path: 'defectReportTab/:id/:type',
    loadComponent: () => import('./list/defect-report-tab.component').then((m) => m.DefectReportTabComponent),
  },
];
