import type { Routes } from '@angular/router';

/** The pages on which a defect is reported. */
export const reportRoutes: Routes = [
  {
    path: 'report-defect',
    loadComponent: () =>
      import('./report-defect/report-defect.component').then((m) => m.ReportDefectComponent),
  },
  {
    path: 'report-success',
    loadComponent: () =>
      import('./report-success/report-success.component').then((m) => m.ReportSuccessComponent),
  },
];
