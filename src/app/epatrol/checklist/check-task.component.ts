import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PatrolCheckTask } from '../patrol-data';
import { CheckTaskResponseType } from './check-tasks';

/** The card of one question. Its content is the answer, or where that is given. */
@Component({
  selector: 'app-check-task',
  imports: [TranslatePipe],
  template: `
    <span class="number" aria-hidden="true">{{ number() }}</span>
    <div class="question">
      <p [id]="'check-task-' + number()">{{ task().description }}</p>
      @if (isAsked()) {
        <ng-content />
      } @else {
        <p class="unasked">{{ 'STARTPATROL.RESPONSE_NOT_REQUIRED' | translate }}</p>
      }
    </div>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-3);
      padding: var(--space-3);
      overflow-wrap: anywhere;
      background: var(--color-paper);
      border: 1px solid var(--color-line);
      border-radius: var(--radius-2);
    }

    .number {
      display: grid;
      flex: none;
      place-items: center;
      min-width: 1.6em;
      height: 1.6em;
      color: var(--color-stone-text);
      font-size: var(--text-s);
      font-weight: 600;
      background: var(--color-warm);
      border-radius: var(--radius-round);
    }

    .question {
      flex: 1;
      min-width: 0;
    }

    .unasked {
      color: var(--color-ink-muted);
      font-size: var(--text-s);
    }
  `,
})
export class CheckTaskComponent {
  /** From 1. */
  readonly number = input.required<number>();
  readonly task = input.required<PatrolCheckTask>();

  protected readonly isAsked = computed(() => this.task().responseType !== CheckTaskResponseType.None);
}
