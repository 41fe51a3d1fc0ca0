import { NgModule } from '@angular/core';
import { RouterModule, type Routes } from '@angular/router';
import { reportRoutes } from './report-routes';

const routes: Routes = [
  ...['', 'features'].map((path) => ({
    path,
    pathMatch: 'full' as const,
    redirectTo: 'features/report-defect',
  })),
  { path: 'features', children: reportRoutes },
];

/** What the public link leads to: whoever has it may report, and read nothing. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class PublicReportModule {}
