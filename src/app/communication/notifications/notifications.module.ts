import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NotificationsComponent } from './notifications.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: NotificationsComponent },
      {
        path: 'outstanding',
        loadComponent: () =>
          import('./defect-outstanding.component').then((m) => m.DefectOutstandingComponent),
      },
    ]),
  ],
})
export class NotificationsModule {}
