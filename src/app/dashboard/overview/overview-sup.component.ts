import { Component } from '@angular/core';
import { OverviewFrameComponent } from './overview-frame.component';
import { OVERVIEW_KIND, overviewKinds } from './overview-kind';

/** A supervisor begins with the own trade. */
@Component({
  selector: 'app-overview-sup',
  imports: [OverviewFrameComponent],
  template: '<app-overview-frame />',
  providers: [{ provide: OVERVIEW_KIND, useValue: overviewKinds.supervisor }],
})
export class OverviewSupComponent {}
