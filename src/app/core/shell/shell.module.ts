import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { AuthGuard } from '../session/auth.guard';
import { ShellComponent } from './shell.component';
import { StaffMeResolver } from './staff-me.resolver';

const deferLoad = { deferLoad: true };

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        canActivateChild: [AuthGuard],
        runGuardsAndResolvers: 'always',
        children: [
          {
            path: 'workOrderTabs',
            data: deferLoad,
            resolve: { workOrderTabsDetail: StaffMeResolver },
            loadChildren: () =>
              import('../../work-order/tabs/work-order-tabs.module').then((m) => m.WorkOrderTabsModule),
          },
          { path: '**', component: ShellComponent },
        ],
      },
    ]),
  ],
})
export class ShellModule {}
