import { Component, computed, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { DateService } from '../../../core/date/date.service';
import { RouteBuildingsComponent } from '../../route-card/route-buildings.component';
import { routeStatus } from '../../route-status';
import type { PatrolListItem } from '../patrol-history';
import { addDay, elapsedThresholdTime, elapsedTime } from './elapsed-time';
import type { ShowType } from './record-filters';

/** One patrol in a column or a list. A tap opens it. */
@Component({
  selector: 'app-Card',
  imports: [RouteBuildingsComponent, TranslatePipe],
  templateUrl: './patrol-record-card.component.html',
  styleUrl: './patrol-record-card.component.scss',
})
export class PatrolRecordCardComponent {
  private readonly dates = inject(DateService);
  private readonly router = inject(Router);
  private readonly language = inject(TranslateService).currentLang;

  readonly allDatalist = input.required<PatrolListItem>();
  readonly istype = input<ShowType>('list');

  protected readonly card = computed(() => {
    const patrol = this.allDatalist();
    // Months have their names in the language of the moment.
    this.language();
    const deviation = elapsedThresholdTime(patrol);
    return {
      status: routeStatus(patrol.status),
      isRunning: patrol.status === 'IP',
      ends: { startBuildCode: patrol.routeFirstBuildingCode, endBuildCode: patrol.routeLastBuildingCode },
      start: this.timeAndDay(patrol.patrolStartDate),
      end: this.timeAndDay(patrol.patrolEndDate),
      addDay: addDay(patrol),
      elapsedTime: elapsedTime(patrol),
      elapsedThresholdTime: deviation === '--' ? '' : deviation,
      errors:
        patrol.status === 'A'
          ? []
          : [
              { key: 'OVERVIEW_HISTORY.ABSENT', number: patrol.absentNum },
              { key: 'OVERVIEW_HISTORY.ADHOC', number: patrol.adhocNum },
              { key: 'OVERVIEW_HISTORY.WSEQ', number: patrol.wrongSeqNum },
            ].filter(({ number }) => number),
    };
  });

  protected open(): void {
    const queryParams = { patrolId: this.allDatalist().id };
    void this.router.navigate(['/admin/patrolRecordView/patrolDetailOnline'], { queryParams });
  }

  private timeAndDay(date?: string | null) {
    return { time: this.dates.formatDate(date, 'HH:mm'), day: this.dates.formatDate(date, 'D-MMM') };
  }
}
