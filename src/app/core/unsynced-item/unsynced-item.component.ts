import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { getAvatarColor, getNameInitials } from '../pieces/avatar';

/**
 * The frame of one unsent item: what it belongs to, what it is, who made it and when. A tap anywhere opens it; its
 * title is what the keyboard and a reader open it by.
 */
@Component({
  selector: 'app-unsynced-item',
  imports: [TranslatePipe],
  templateUrl: './unsynced-item.component.html',
  styleUrl: './unsynced-item.component.scss',
})
export class UnsyncedItemComponent {
  readonly userName = input.required<string>();
  readonly date = input.required<string>();
  readonly isRemovable = input(false);

  readonly remove = output();

  protected readonly initials = computed(() => getNameInitials(this.userName()));
  protected readonly color = computed(() => getAvatarColor(this.userName()));

  protected removeOnly(event: Event): void {
    event.stopPropagation();
    this.remove.emit();
  }
}
