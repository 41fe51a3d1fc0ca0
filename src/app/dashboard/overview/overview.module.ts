import { NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { OverviewMgrComponent } from './overview-mgr.component';
import { OverviewSupComponent } from './overview-sup.component';
import { OverviewComponent } from './overview.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      { path: '', component: OverviewComponent },
      { path: 'mgr', component: OverviewMgrComponent },
      { path: 'sup', component: OverviewSupComponent },
    ]),
  ],
})
export class OverviewModule {}
