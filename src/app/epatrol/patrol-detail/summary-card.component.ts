import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteBuildingsComponent } from '../route-card/route-buildings.component';
import { routeStatus } from '../route-status';
import { patrolSummary, type SummarizedPatrol } from './patrol-summary';

/** The route of a patrol, how it stands or ended, and its times. */
@Component({
  selector: 'app-patrol-summary',
  imports: [RouteBuildingsComponent, TranslatePipe],
  template: `
    @let shown = summary();
    <p class="day">
      <span class="material-icons-outlined" aria-hidden="true">today</span>
      {{ shown.startedTimeDay }}
      <span class="status {{ status().style }}">{{ status().text | translate }}</span>
    </p>
    <h2>{{ patrol().patrolRouteName }}</h2>
    <app-route-buildings [route]="patrol()" arrow="point-arrow.svg" />
    <dl>
      <div>
        <dt>{{ 'STARTPATROL.START_END_TIME' | translate }}</dt>
        <dd>
          {{ shown.startedTime }} - {{ shown.patrolEndDate }}
          @if (shown.durationTime > 0) {
            <small>+{{ shown.durationTime }}d</small>
          }
        </dd>
      </div>
      <div>
        <dt>{{ 'STARTPATROL.TOTAL_ACTUAL_TIME' | translate }}</dt>
        <dd>
          {{ shown.totalTime }}
          @if (shown.diffTime) {
            <span class="difference" [class.wrong]="shown.wrongTime">{{ shown.diffTime }}</span>
          }
        </dd>
      </div>
    </dl>
  `,
  styleUrl: './summary-card.component.scss',
})
export class SummaryCardComponent {
  readonly patrol = input.required<SummarizedPatrol>();

  protected readonly summary = computed(() => patrolSummary(this.patrol()));
  protected readonly status = computed(() => routeStatus(this.patrol().completeStatus));
}
