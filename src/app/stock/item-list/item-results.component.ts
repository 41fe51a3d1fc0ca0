import { Component, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { CardListComponent } from '../../core/card-list/card-list.component';
import { CardSkeletonComponent } from '../../core/pieces/card-skeleton.component';
import { ChipRowComponent } from '../../core/pieces/chip-row.component';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import type { ApiError } from '../../core/requests/api-error';
import type { Gesture } from '../../core/requests/paged-list';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import type { InventoryItem } from './inventory-items';
import { type ChoiceFilter, ItemFilters } from './item-filters';
import type { ItemPages } from './item-pages';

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
  private readonly dialogs = inject(CustomDialogService);
  protected readonly filters = inject(ItemFilters);

  readonly items = input.required<ItemPages>();

  readonly opened = output<InventoryItem>();
  readonly openBins = output();
  readonly openChoices = output<ChoiceFilter>();

  protected load(): void {
    void this.items().show(this.filters.query());
  }

  protected toggleStock(): void {
    this.filters.instockOnly.update((only) => !only);
    this.load();
  }

  protected resetAll(): void {
    this.filters.reset();
    this.load();
  }

  protected refresh(pull: Event): void {
    this.items()
      .load(this.filters.query(), pull.target as unknown as Gesture)
      .catch((failure: ApiError) => this.dialogs.showFailure(failure));
  }
}
