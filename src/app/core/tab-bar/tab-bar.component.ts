import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';

export interface Tab {
  readonly name: string;
  readonly icon: string;
  /** I18n key. */
  readonly label: string;
  /** Something new is behind it. */
  readonly dot?: boolean;
  /** The user may not open it. */
  readonly disabled?: boolean;
}

/** The bar at the foot of a group of pages. */
@Component({
  selector: 'app-tab-bar',
  imports: [TranslatePipe],
  template: `
    @for (tab of tabs(); track tab.name) {
      <button
        type="button"
        [disabled]="tab.disabled"
        [attr.aria-current]="tab.name === selected() ? 'page' : null"
        (click)="chosen.emit(tab.name)"
      >
        <span class="icon">
          <span class="material-icons-outlined" aria-hidden="true">{{ tab.icon }}</span>
          @if (tab.dot) {
            <span class="dot"></span>
          }
        </span>
        <span class="label">{{ tab.label | translate }}</span>
      </button>
    }
  `,
  styleUrl: './tab-bar.component.scss',
  hostDirectives: [TquiSnackbarAboveDirective],
  host: { role: 'navigation' },
})
export class TabBarComponent {
  readonly tabs = input.required<readonly Tab[]>();
  readonly selected = input<string>();

  readonly chosen = output<string>();
}
