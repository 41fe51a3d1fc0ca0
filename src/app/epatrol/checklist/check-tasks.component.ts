import { Component, computed, inject, input } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { TquiInputFieldComponent } from '../../kit/fields/input-field/tqui-input-field.component';
import type { PatrolCheckTask } from '../patrol-data';
import { answersOf, choicesOf } from './answers';
import { CheckTaskComponent } from './check-task.component';
import { CheckTaskResponseType, limitsOf } from './check-tasks';

/** A checklist to read: its answers, or as a preview what there will be to answer. */
@Component({
  selector: 'app-check-tasks',
  imports: [CheckTaskComponent, TquiInputFieldComponent, TranslatePipe],
  template: `
    @for (task of shown(); track $index) {
      <app-check-task role="listitem" [number]="$index + 1" [task]="task.task">
        @if (task.field) {
          <tqui-input-field [label]="task.field | translate" [disabled]="true" />
          @if (task.limits) {
            <p class="limits">{{ 'STARTPATROL.PLEASE_INPUT_LIMIT' | translate: task.limits }}</p>
          }
        } @else {
          <div class="answers">
            @for (answer of task.answers; track $index) {
              <p>
                @if (answer.icon) {
                  <span class="material-icons-outlined" aria-hidden="true">{{ answer.icon }}</span>
                }
                {{ answer.text }}
              </p>
            }
          </div>
        }
      </app-check-task>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--space-2);
    }

    tqui-input-field {
      margin-top: var(--space-2);
    }

    .limits {
      color: var(--color-ink-muted);
      font-size: var(--text-s);
    }

    .answers {
      min-height: 40px;
      margin-top: var(--space-2);
      padding: var(--space-2) var(--space-3);
      background: var(--color-ground);
      border-radius: var(--radius-1);

      p {
        display: flex;
        gap: var(--space-2);
        padding: 2px 0;
      }

      .material-icons-outlined {
        color: var(--color-primary);
        font-size: 20px;
      }
    }
  `,
  host: { role: 'list' },
})
export class CheckTasksComponent {
  private readonly translate = inject(TranslateService);

  readonly tasks = input.required<readonly PatrolCheckTask[]>();
  readonly isReview = input(true);

  protected readonly shown = computed(() =>
    this.tasks().map((task) =>
      this.isReview() ? { task, answers: answersOf(task, this.translate) } : this.preview(task),
    ),
  );

  private preview(task: PatrolCheckTask) {
    switch (task.responseType) {
      case CheckTaskResponseType.Text:
        return { task, field: 'STARTPATROL.TEXT_INPUT' };
      case CheckTaskResponseType.Number:
        return { task, field: 'STARTPATROL.NUMERIC_INPUT', limits: limitsOf(task) };
      default:
        return { task, answers: choicesOf(task, this.translate) };
    }
  }
}
