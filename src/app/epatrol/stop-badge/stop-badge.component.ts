import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { stopBadge, type StopStatus } from './stop-badge';

/** The round mark of a patrol's stop with the word for it. */
@Component({
  selector: 'app-stop-badge',
  imports: [TranslatePipe],
  template: `
    <span class="mark" aria-hidden="true">
      @if (badge().icon; as icon) {
        <span class="material-icons-outlined">{{ icon }}</span>
      } @else {
        <img src="assets/icon/ePatrol/adhoc.svg" alt="" />
      }
    </span>
    @if (badge().text; as text) {
      <span class="text">{{ text | translate }}</span>
    }
  `,
  styleUrl: './stop-badge.component.scss',
  host: { '[class]': 'badge().style' },
})
export class StopBadgeComponent {
  readonly status = input<StopStatus>();

  protected readonly badge = computed(() => stopBadge(this.status()));
}
