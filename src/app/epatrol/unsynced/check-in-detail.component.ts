import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { CheckInItem } from '../unsynced-patrol-items';
import { answersOf, changeTimeFormat, showStatus } from './patrol-item-texts';

/** A check-in with its result and the answered checklist. */
@Component({
  selector: 'app-check-in-detail',
  imports: [TranslatePipe],
  templateUrl: './check-in-detail.component.html',
  styleUrl: './check-in-detail.component.scss',
})
export class CheckInDetailComponent {
  private readonly translate = inject(TranslateService);

  readonly checkIn = input.required<CheckInItem>();

  protected readonly status = computed(() => showStatus(this.checkIn().status));
  protected readonly time = computed(() => changeTimeFormat(this.checkIn().reportDate));
  protected readonly tasks = computed(() =>
    this.checkIn().patrolCheckTasks?.map((task) => ({
      description: task.description,
      isAsked: task.responseType !== 'No response required',
      answers: answersOf(task, this.translate),
    })),
  );
}
