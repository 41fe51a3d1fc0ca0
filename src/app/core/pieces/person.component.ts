import { Component, computed, input } from '@angular/core';
import { getAvatarColor, getNameInitials } from './avatar';

/** Somebody's name beside their initials. */
@Component({
  selector: 'app-person',
  template: `
    @if (nameAddr(); as initials) {
      <span class="avatar" aria-hidden="true" [style.background]="color()">{{ initials }}</span>
    }
    {{ name() }}
  `,
  styles: `
    @use '../../kit/core/initials';

    :host {
      display: flex;
      gap: var(--space-2);
      align-items: center;
      font-size: var(--text-l);
      overflow-wrap: anywhere;
    }

    .avatar {
      @include initials.circle(32px);

      font-size: 12px;
      font-weight: 600;
    }
  `,
})
export class PersonComponent {
  readonly name = input<string | null>();

  protected readonly nameAddr = computed(() => getNameInitials(this.name()));
  protected readonly color = computed(() => getAvatarColor(this.name()));
}
