import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { plainPage } from '../../core/plain-page/plain-page.component';
import { PatrolCheckinLocationChecklistComponent } from '../checklist/patrol-checkin-location-checklist.component';
import { OnPatrolComponent } from '../on-patrol/on-patrol.component';
import { PatrolDetailComponent } from '../patrol-detail/patrol-detail.component';
import { ChecklistLeaveGuard, OnPatrolLeaveGuard } from './leave-guards';
import { StartPatrolComponent } from './start-patrol.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', component: StartPatrolComponent },
      { path: 'onPatrol', component: OnPatrolComponent, canDeactivate: [OnPatrolLeaveGuard] },
      {
        path: 'checkinChecklist',
        component: PatrolCheckinLocationChecklistComponent,
        canDeactivate: [ChecklistLeaveGuard],
      },
      { path: 'patrolDetail', component: PatrolDetailComponent },
      ...plainPage('EPATROL.START_PATROL'),
    ]),
  ],
})
export class StartPatrolModule {}
