import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PatrolDetailOnlineComponent } from './detail/patrol-detail-online.component';
import { OverviewPageTabComponent } from './overview-page-tab.component';

const data = { deferLoad: true };

/** The patrols that the server knows: a day in figures, all of them as cards or as a list, and each by itself. */
@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: OverviewPageTabComponent,
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'index' },
          {
            path: 'index',
            data,
            loadChildren: () => import('./overview/overview.module').then((m) => m.OverviePatrolwModule),
          },
          {
            path: 'patrolRecords',
            data,
            loadChildren: () => import('./records/patrol-records.module').then((m) => m.PatrolRecordsModule),
          },
        ],
      },
      { path: 'patrolDetailOnline', component: PatrolDetailOnlineComponent },
    ]),
  ],
})
export class PatrolViewRecordsModule {}
