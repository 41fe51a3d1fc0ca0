import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { NotificationSettingsComponent } from './notification-settings.component';
import { SettingsComponent } from './settings.component';
import { WorkOrderNotificationComponent } from './work-order/work-order-notification.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', component: SettingsComponent },
      { path: 'notificationSettings', component: NotificationSettingsComponent },
      { path: 'notificationSettings/workOrder', component: WorkOrderNotificationComponent },
    ]),
  ],
})
export class SettingsModule {}
