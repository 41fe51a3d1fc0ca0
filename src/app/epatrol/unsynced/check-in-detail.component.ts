import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CheckTasksComponent } from '../checklist/check-tasks.component';
import { StopBadgeComponent } from '../stop-badge/stop-badge.component';
import type { CheckInItem } from '../unsynced-patrol-items';
import { changeTimeFormat } from './patrol-item-texts';

/** A check-in with its result and the answered checklist. */
@Component({
  selector: 'app-check-in-detail',
  imports: [CheckTasksComponent, StopBadgeComponent, TranslatePipe],
  templateUrl: './check-in-detail.component.html',
  styleUrl: './check-in-detail.component.scss',
})
export class CheckInDetailComponent {
  readonly checkIn = input.required<CheckInItem>();

  protected readonly time = computed(() => changeTimeFormat(this.checkIn().reportDate));
}
