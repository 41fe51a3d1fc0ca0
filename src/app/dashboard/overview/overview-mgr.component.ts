import { Component } from '@angular/core';
import { OverviewFrameComponent } from './overview-frame.component';
import { OVERVIEW_KIND, overviewKinds } from './overview-kind';

/** A manager begins with all trades. */
@Component({
  selector: 'app-overview-mgr',
  imports: [OverviewFrameComponent],
  template: '<app-overview-frame />',
  providers: [{ provide: OVERVIEW_KIND, useValue: overviewKinds.manager }],
})
export class OverviewMgrComponent {}
