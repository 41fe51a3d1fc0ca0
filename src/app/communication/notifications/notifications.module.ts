import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { plainPage } from '../../core/plain-page/plain-page.component';

@NgModule({ imports: [RouterModule.forChild(plainPage('NOTIFICATIONS.NOTIFICATIONS'))] })
export class NotificationsModule {}
