import { ChipRowComponent } from '../../core/chip-row.component';
import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardSkeletonComponent } from '../../core/card-skeleton.component';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import type { Gesture } from '../../core/requests/paged-list';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import type { InventoryItem } from './inventory-items';
import { type ChoiceFilter, ItemFilters } from './item-filters';
import type { ItemSearch } from './item-search';

/** The items found, under the filters that narrow them. */
@Component({
  selector: 'app-item-results',
  imports: [
    ChipRowComponent,
    CardListComponent,
    ErrorPageComponent,
    CardSkeletonComponent,
    TquiChipModule,
    TranslatePipe,
  ],
  templateUrl: './item-results.component.html',
  styleUrl: './item-results.component.scss',
})
export class ItemResultsComponent {
  protected readonly filters = inject(ItemFilters);

  readonly search = input.required<ItemSearch>();

  readonly opened = output<InventoryItem>();
  readonly openBins = output();
  readonly openChoices = output<ChoiceFilter>();

  protected toggleStock(): void {
    this.filters.instockOnly.update((only) => !only);
    void this.search().load();
  }

  protected resetAll(): void {
    this.filters.reset();
    void this.search().load();
  }

  protected refresh(pull: Event): void {
    void this.search().load(pull.target as unknown as Gesture);
  }
}
