import { Component } from '@angular/core';
import { OverviewFrameComponent } from './overview-frame.component';
import { OVERVIEW_KIND, overviewKinds } from './overview-kind';

/** Staff begin with themselves. */
@Component({
  selector: 'app-overview',
  imports: [OverviewFrameComponent],
  template: '<app-overview-frame />',
  providers: [{ provide: OVERVIEW_KIND, useValue: overviewKinds.staff }],
})
export class OverviewComponent {}
