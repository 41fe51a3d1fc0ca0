import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { Router } from '@angular/router';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { CustomDialogService } from '../../core/dialog/custom-dialog.service';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { NavbarComponent } from '../../core/navbar/navbar.component';
import { onVisit } from '../../core/pages/on-visit';
import { type ApiError, isUnanswered } from '../../core/requests/api-error';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { NavbarIcon } from '../../core/settings/enumerations';
import { TquiCommonModule } from '../../kit/core/slots/tqui-common.module';
import { Network } from '../../platform/network';
import { BarcodeScannerComponent } from '../barcode-scanner.component';
import type { ItemRef, ItemSearchQuery } from './inventory-items';
import { InventoryService } from './inventory.service';
import { ItemDetailsComponent } from './item-details/item-details.component';
import { ItemFilterSheetsComponent } from './item-filter-sheets.component';
import { ItemFilters } from './item-filters';
import { ItemPages } from './item-pages';
import { ItemResultsComponent } from './item-results.component';
import { ItemSearchFormComponent } from './item-search-form.component';

/** Finds items of the stores: by text and filters, or by the barcode on the shelf. */
@Component({
  selector: 'app-inventory',
  imports: [
    BarcodeScannerComponent,
    ErrorPageComponent,
    IonHeader,
    ItemDetailsComponent,
    ItemFilterSheetsComponent,
    ItemResultsComponent,
    ItemSearchFormComponent,
    NavbarComponent,
    SearchFieldComponent,
    TquiCommonModule,
    TranslatePipe,
  ],
  providers: [ItemFilters],
  templateUrl: './inventory.component.html',
  styleUrl: './inventory.component.scss',
})
export class InventoryComponent {
  private readonly dialogs = inject(CustomDialogService);
  private readonly router = inject(Router);
  private readonly scanner = viewChild.required(BarcodeScannerComponent);
  protected readonly filters = inject(ItemFilters);
  protected readonly inventory = inject(InventoryService);

  protected readonly items = new ItemPages(this.inventory, inject(Network));
  protected readonly searchResultsShow = signal(false);
  /** The button turns until it is known whether there is one item or a list. */
  protected readonly loading = signal(false);
  /** In place of the form, which stays as it is. */
  protected readonly isOffline = computed(() => !this.loading() && isUnanswered(this.items.failure()));
  protected readonly itemDetailsData = signal<ItemRef | undefined>(undefined);
  protected readonly icons = NavbarIcon;

  constructor() {
    onVisit({ address: '/admin/inventory', exact: true, enter: () => undefined, leave: () => this.leave() });
  }

  protected search(): void {
    void this.items.show(this.filters.query());
  }

  protected async searchClick(): Promise<void> {
    // The second of two taps comes before the form has made way, or its button rests.
    if (this.items.busy() || this.loading()) return;
    if (!isTextOnly(this.filters.query())) {
      this.searchResultsShow.set(true);
      return this.search();
    }
    this.loading.set(true);
    try {
      const found = await this.items.show(this.filters.query());
      if (!this.loading()) return;
      if (found?.content.length === 1) {
        const [{ itemID, itemCode }] = found.content;
        await this.router.navigate(['/admin/inventory/details', { itemID, itemCode }]);
      } else if (found) {
        this.searchResultsShow.set(true);
      }
    } catch (failure) {
      if (this.loading() && !isUnanswered(failure)) this.dialogs.showFailure(failure as ApiError);
    }
    this.loading.set(false);
  }

  protected backToForm(): void {
    // The form searches anew; a list that fails behind it would take its place.
    this.items.clear();
    this.searchResultsShow.set(false);
  }

  protected changeFilter(): void {
    if (this.searchResultsShow()) this.search();
  }

  protected scan(): void {
    this.dropFormSearch();
    this.scanner().open();
  }

  protected open({ itemID, itemCode }: ItemRef): void {
    this.itemDetailsData.set({ itemID, itemCode });
  }

  private leave(): void {
    this.scanner().close();
    this.dropFormSearch();
  }

  /** Its answer would take the user away from wherever they are by then; its failure would outlive the network's. */
  private dropFormSearch(): void {
    if (!this.searchResultsShow()) this.items.clear();
    this.loading.set(false);
  }
}

const isTextOnly = ({ searchText, ...filters }: ItemSearchQuery) =>
  !!searchText && !Object.values(filters).some(Boolean);
