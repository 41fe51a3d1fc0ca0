import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { PatrolCheckinLocationChecklistComponent } from '../checklist/patrol-checkin-location-checklist.component';
import { kioskRoutes } from '../kiosk/routes';
import { OnPatrolComponent } from '../on-patrol/on-patrol.component';
import { defectRoutes } from '../patrol-defect/routes';
import { PatrolDetailComponent } from '../patrol-detail/patrol-detail.component';
import { ChecklistLeaveGuard, OnPatrolLeaveGuard } from './leave-guards';
import { PatrolRightGuard } from './patrol-right.guard';
import { StartPatrolComponent } from './start-patrol.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        canActivateChild: [PatrolRightGuard],
        children: [
          { path: '', pathMatch: 'full', component: StartPatrolComponent },
          { path: 'onPatrol', component: OnPatrolComponent, canDeactivate: [OnPatrolLeaveGuard] },
          {
            path: 'checkinChecklist',
            component: PatrolCheckinLocationChecklistComponent,
            canDeactivate: [ChecklistLeaveGuard],
          },
          { path: 'patrolDetail', component: PatrolDetailComponent },
          ...defectRoutes,
          ...kioskRoutes,
        ],
      },
    ]),
  ],
})
export class StartPatrolModule {}
