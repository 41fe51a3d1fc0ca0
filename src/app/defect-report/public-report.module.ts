import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { reportRoutes } from './report-routes';

/** What the public link leads to: whoever has it may report, and read nothing. */
@NgModule({ imports: [RouterModule.forChild([{ path: 'features', children: reportRoutes }])] })
export class PublicReportModule {}
