import { Component, inject, input, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../../core/dialog/custom-dialog.service';
import { SearchToolbarComponent } from '../../../core/search-toolbar/search-toolbar.component';
import { TquiButtonToggleModule } from '../../../kit/fields/button-toggle/tqui-button-toggle.module';
import { Network } from '../../../platform/network';
import type { ShowType } from './record-filters';

/** The top bar of the patrol records: cards or a list, and the search. */
@Component({
  selector: 'patrol-toolbar',
  imports: [SearchToolbarComponent, TquiButtonToggleModule, TranslatePipe],
  template: `
    <app-search-toolbar
      [isSearching]="showSearch()"
      [(searchText)]="searchText"
      (toSearch)="showSearch.set(true)"
      (search)="search($event)"
      (cancel)="cancel()"
    >
      <h1>{{ 'OVERVIEW_HISTORY.PATROL_RECORDS' | translate }}</h1>
      <tqui-button-toggle-group
        barEnd
        [value]="listMode()"
        (valueChange)="onListModeChange.emit($event.value)"
      >
        @for (mode of buttonToggles; track mode.value) {
          <tqui-button-toggle [value]="mode.value">
            <span class="material-icons-outlined" aria-hidden="true">{{ mode.icon }}</span>
            <span class="visually-hidden">{{ mode.label | translate }}</span>
          </tqui-button-toggle>
        }
      </tqui-button-toggle-group>
    </app-search-toolbar>
  `,
  styles: `
    @use '../../../core/navbar/title';

    h1 {
      @include title.middle(48px);

      padding-inline-end: var(--space-2);
      font-size: var(--text-xl);
      font-weight: 600;
    }

    tqui-button-toggle {
      width: var(--touch);
    }

    .material-icons-outlined {
      display: block;
    }
  `,
})
export class PatrolToolbarComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly network = inject(Network);

  readonly listMode = input<ShowType>('card');

  readonly onListModeChange = output<ShowType>();
  readonly onSearch = output<string>();
  readonly onCancel = output();

  protected readonly showSearch = signal(false);
  protected readonly searchText = signal('');
  protected readonly buttonToggles = [
    { value: 'card', icon: 'view_array', label: 'WORK_ORDER.CARD_MODE' },
    { value: 'list', icon: 'format_list_bulleted', label: 'WORK_ORDER.LIST_MODE' },
  ];

  protected search(text: string): void {
    if (this.network.online()) this.onSearch.emit(text);
    else this.dialogs.showNoNetwork();
  }

  protected cancel(): void {
    this.showSearch.set(false);
    this.searchText.set('');
    this.onCancel.emit();
    if (!this.network.online()) this.dialogs.showNoNetwork();
  }
}
