import { NgModule } from '@angular/core';
import { type Route, RouterModule, type Routes } from '@angular/router';
import { WorkOrderTabsComponent } from './work-order-tabs.component';

const deferLoad = { deferLoad: true };

const search = {
  path: 'search',
  loadChildren: () => import('../search/search.module').then((m) => m.SearchModule),
};

const toHome: Route = { path: '', pathMatch: 'full', redirectTo: 'home' };

const routes: Routes = [
  {
    path: '',
    component: WorkOrderTabsComponent,
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'workorder/home' },
      {
        path: 'overview',
        data: deferLoad,
        loadChildren: () => import('../../dashboard/overview/overview.module').then((m) => m.OverviewModule),
      },
      {
        path: 'draft',
        data: deferLoad,
        loadChildren: () => import('../draft/draft-routing.module').then((m) => m.DraftRoutingModule),
      },
      {
        path: 'workorder',
        children: [
          toHome,
          {
            path: 'home',
            loadChildren: () => import('../list/work-order.module').then((m) => m.WorkOrderModule),
          },
          search,
        ],
      },
      {
        path: 'schedule',
        children: [
          toHome,
          {
            path: 'home',
            loadChildren: () => import('../schedule/schedule.module').then((m) => m.ScheduleModule),
          },
          search,
        ],
      },
    ],
  },
];

/** The work-order screens under their tab bar. The first part of an address names its tab. */
@NgModule({ imports: [RouterModule.forChild(routes)] })
export class WorkOrderTabsModule {}
