import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PatrolLocationVo } from '../patrol-data';

/** A stop's place, whether it is out of use, and the way to its checklist. */
@Component({
  selector: 'app-stop-place',
  imports: [TranslatePipe],
  template: `
    <p class="name" [class.inactive]="isInactive()">{{ stop().location }}</p>
    @if (isInactive()) {
      <p class="line inactive">
        <span class="material-icons-outlined" aria-hidden="true">do_disturb_alt</span>
        {{ 'STARTPATROL.INACTIVE_LOCATION' | translate }}
      </p>
    }
    @if (stop().patrolCheckTasks?.length; as num) {
      <button type="button" class="line" (click)="openChecklist.emit()">
        <span class="material-icons-outlined" aria-hidden="true">library_add_check</span>
        {{ 'STARTPATROL.NUM_CHECKLIST' | translate: { num } }}
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      min-width: 0;
    }

    .name {
      display: -webkit-box;
      overflow: hidden;
      overflow-wrap: anywhere;
      font-weight: 600;
      -webkit-box-orient: vertical;
      -webkit-line-clamp: 2;
    }

    .inactive {
      color: var(--color-ink-muted);
    }

    .line {
      display: flex;
      gap: var(--space-1);
      align-items: center;
      font-size: var(--text-s);

      > span {
        font-size: 18px;
      }
    }

    button {
      min-height: var(--touch);
      padding: 0;
      border: 0;
      color: var(--color-primary-deep);
      font: inherit;
      background: none;
      cursor: pointer;
    }
  `,
})
export class StopPlaceComponent {
  readonly stop = input.required<Pick<PatrolLocationVo, 'location' | 'active' | 'patrolCheckTasks'>>();
  readonly openChecklist = output();

  protected readonly isInactive = computed(() => this.stop().active === false);
}
