import { Component, computed, input, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { PatrolViewChecklistComponent } from '../checklist/patrol-view-checklist.component';
import { StopBadgeComponent } from '../stop-badge/stop-badge.component';
import { StopPlaceComponent } from '../stop-badge/stop-place.component';
import { ErrorReasonComponent } from './error-reason.component';
import { type StopRow, withBuildings } from './patrol-summary';

/** What leads to a stop: a line where the guard has walked, else a glyph. */
function connectorTo({ status }: StopRow): string {
  if (status === 'NEXT') return 'south';
  return status && status !== 'IN' ? 'line' : 'more_vert';
}

/** The stops of a patrol to look through, with the checklists and the reasons that guards have given. */
@Component({
  selector: 'app-stop-rows',
  imports: [
    ErrorReasonComponent,
    PatrolViewChecklistComponent,
    StopBadgeComponent,
    StopPlaceComponent,
    TranslatePipe,
  ],
  templateUrl: './stop-rows.component.html',
  styleUrls: ['../stop-badge/stop-row.scss', './stop-rows.component.scss'],
  host: { role: 'list' },
})
export class StopRowsComponent {
  private readonly checklist = viewChild.required(PatrolViewChecklistComponent);

  readonly rows = input.required<readonly StopRow[]>();
  /** The patrol is on its way from one stop to the next. */
  readonly isRunning = input(false);

  protected readonly stops = computed(() =>
    withBuildings(this.rows()).map(({ row, building }, index, { [index + 1]: next }) => ({
      row,
      building,
      place: { ...row, active: row.status !== 'IN' },
      connector: this.isRunning() && next && connectorTo(next.row),
    })),
  );

  protected openChecklist({ location, patrolCheckTasks = [] }: StopRow): void {
    this.checklist().review(location, patrolCheckTasks);
  }
}
