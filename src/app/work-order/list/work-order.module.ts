/*
 * The page opens only after the kept filters have been read, and 'always' repeats that at each
 * navigation to the route.
 */
import { inject, NgModule } from '@angular/core';
import { RouterModule } from '@angular/router';
import { RetainedChips } from './retained-chips';
import { WorkOrderComponent } from './work-order.component';

@NgModule({
  imports: [
    RouterModule.forChild([
      {
        path: '',
        component: WorkOrderComponent,
        resolve: { keptFilters: () => inject(RetainedChips).read() },
        runGuardsAndResolvers: 'always',
      },
    ]),
  ],
})
export class WorkOrderModule {}
