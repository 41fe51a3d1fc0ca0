import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { defectPage } from './report-pages';

/** Without a report there is none to tell of: the form comes in its place. */
const comesWithReport: CanActivateFn = ({ queryParamMap }) =>
  queryParamMap.has('id') || inject(Router).parseUrl(defectPage('report-defect'));

/** The pages on which a defect is reported. */
export const reportRoutes: Routes = [
  {
    path: 'report-defect',
    loadComponent: () =>
      import('./report-defect/report-defect.component').then((m) => m.ReportDefectComponent),
  },
  {
    path: 'report-success',
    canActivate: [comesWithReport],
    loadComponent: () =>
      import('./report-success/report-success.component').then((m) => m.ReportSuccessComponent),
  },
];
