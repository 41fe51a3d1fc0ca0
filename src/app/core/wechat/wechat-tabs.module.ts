import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AuthGuard } from '../session/auth.guard';
import { MenuComponent } from './menu/menu.component';
import { WechatTabsComponent } from './wechat-tabs.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', pathMatch: 'full', redirectTo: 'wechatTabs' },
      {
        path: 'wechatTabs',
        component: WechatTabsComponent,
        canActivate: [AuthGuard],
        children: [
          { path: '', pathMatch: 'full', redirectTo: 'home' },
          {
            path: 'home',
            loadChildren: () =>
              import('../../communication/home/communication.module').then((m) => m.CommunicationModule),
          },
          {
            path: 'notification',
            loadChildren: () =>
              import('../../communication/notifications/notifications.module').then(
                (m) => m.NotificationsModule,
              ),
          },
          { path: 'menu', component: MenuComponent },
        ],
      },
    ]),
  ],
})
export class WechatTabsModule {}
