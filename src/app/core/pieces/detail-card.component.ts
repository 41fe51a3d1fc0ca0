import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A titled card of a detail page. What bears `cardAction` stands at the right of the title. */
@Component({
  selector: 'app-detail-card',
  imports: [TranslatePipe],
  template: `
    <header>
      <h2>
        <span class="material-icons-outlined" aria-hidden="true">{{ icon() }}</span>
        {{ title() | translate }}
      </h2>
      <ng-content select="[cardAction]" />
    </header>
    <ng-content />
  `,
  styles: `
    :host {
      display: block;
      padding: var(--space-2) var(--space-4) var(--space-4);
      background: var(--color-paper);
      border-radius: var(--radius-2);
      box-shadow: var(--shadow-card);
    }

    header {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--space-2);
      align-items: center;
      min-height: var(--touch);
      padding-bottom: var(--space-1);
    }

    h2 {
      display: flex;
      flex: auto;
      min-width: 0;
      gap: var(--space-2);
      align-items: center;
      font-size: var(--text-l);
      font-weight: 600;
      line-height: var(--line-tight);
    }

    .material-icons-outlined {
      color: var(--color-stone);
      font-size: 20px;
    }
  `,
  // Else the browser shows the title's key, as a tooltip.
  host: { '[attr.title]': 'null' },
})
export class DetailCardComponent {
  readonly icon = input.required<string>();
  /** I18n key. */
  readonly title = input.required<string>();
}
