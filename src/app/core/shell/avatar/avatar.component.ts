import { Component, computed, input } from '@angular/core';

/** The user's card at the foot of the side menu. */
@Component({
  selector: 'app-avatar',
  template: `
    <span class="monogram" aria-hidden="true">
      @if (initials()) {
        {{ initials() }}
      } @else {
        <span class="material-icons-outlined" aria-hidden="true">person</span>
      }
    </span>
    <div class="texts" [class.border]="isShowRightBorder()">
      <strong>{{ displayName() }}</strong>
      <span>{{ role() }}</span>
      @if (email(); as email) {
        <span>{{ email }}</span>
      }
    </div>
  `,
  styleUrl: './avatar.component.scss',
  host: { '[style.width]': 'width()' },
})
export class AvatarComponent {
  readonly displayName = input('');
  readonly title = input('');
  readonly department = input('');
  readonly email = input('');
  readonly width = input('0px');
  readonly isShowRightBorder = input(false);

  protected readonly initials = computed(() => initialsOf(this.displayName()));
  protected readonly role = computed(() =>
    this.department() ? `${this.title()}, ${this.department()}` : this.title(),
  );
}

/** Latin letters alone; two blanks in a row use up one of the three places. */
export function initialsOf(displayName: string): string {
  const pieces = displayName.split(' ').slice(0, 3);
  return pieces.map((piece) => /^[A-Za-z]/.exec(piece)?.[0] ?? '').join('');
}
