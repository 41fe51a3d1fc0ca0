import { Component, computed, type ElementRef, input, model, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  countOf,
  type NotificationCardData,
  type NotificationGroup,
  type NotificationRow,
  ticked,
  tickedRows,
} from './notification-card';

/** Boxes to tick, in groups that can be ticked as a whole. */
@Component({
  selector: 'app-notification-card',
  imports: [TranslatePipe],
  template: `
    <details #details [open]="startsOpen()">
      <summary>
        <span class="material-icons-outlined icon" aria-hidden="true">{{ data().icon }}</span>
        <span class="name">{{ data().title | translate }}</span>
        <span class="count">{{ count() }}</span>
        <span class="material-icons-outlined arrow" aria-hidden="true">expand_more</span>
      </summary>
      <p [class.error]="isError()">{{ data().tip | translate }}</p>
      @for (group of data().datas; track group.key) {
        @let chosen = tickedRows(group).length;
        <label class="group">
          <span class="name">{{ group.name | translate }}</span>
          <input
            #all
            type="checkbox"
            [checked]="chosen === group.children.length"
            [indeterminate]="chosen > 0 && chosen < group.children.length"
            (change)="tick(group, all.checked)"
          />
        </label>
        @for (row of group.children; track row.value) {
          <label>
            <span class="name">{{ row.name }}</span>
            <input #one type="checkbox" [checked]="row.completed" (change)="tick(group, one.checked, row)" />
          </label>
        }
      }
    </details>
  `,
  styleUrl: './notification-card.component.scss',
})
export class NotificationCardComponent {
  private readonly details = viewChild.required<ElementRef<HTMLDetailsElement>>('details');

  readonly data = model.required<NotificationCardData>();
  readonly startsOpen = input(false);

  protected readonly count = computed(() => countOf(this.data()));
  protected readonly isError = signal(false);
  protected readonly tickedRows = tickedRows;

  /** Whether something that is required is missing; the tip then says so, and doesn't stay folded away. */
  checkError(): boolean {
    this.isError.set(this.data().isRequired && this.count() === 0);
    if (this.isError()) this.details().nativeElement.open = true;
    return this.isError();
  }

  protected tick(group: NotificationGroup, completed: boolean, row?: NotificationRow): void {
    this.data.set(ticked(this.data(), group, completed, row));
  }
}
