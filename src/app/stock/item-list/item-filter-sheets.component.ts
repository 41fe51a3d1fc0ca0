import { Component, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ErrorPageComponent } from '../../core/error-page/error-page.component';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { type TquiMultiSelectModalSheetComponent } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.component';
import { TquiMultiSelectModalSheetModule } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import { type TquiSelectModalSheetComponent } from '../../kit/fields/select-modal-sheet/tqui-select-modal-sheet.component';
import { TquiSelectModalSheetModule } from '../../kit/fields/select-modal-sheet/tqui-select-modal-sheet.module';
import { type ChoiceFilter, ItemFilters } from './item-filters';
import type { SheetOptions } from './sheet-options';

/** The sheets of the item filters, opened from the form's fields and from the chips above the results. */
@Component({
  selector: 'app-item-filter-sheets',
  imports: [
    ErrorPageComponent,
    SearchFieldComponent,
    TquiButtonModule,
    TquiMultiSelectModalSheetModule,
    TquiSelectModalSheetModule,
    TranslatePipe,
  ],
  template: `
    <tqui-multi-select-modal-sheet
      #bins
      [isBlocking]="false"
      [options]="filters.binSheet.options()"
      [selectedOptions]="filters.selectedBinOption()"
      [isLoading]="filters.binSheet.isLoading()"
      [isCutShort]="filters.binSheet.isCutShort()"
      (selectedOptionChange)="filters.tickBins($event)"
      (endReached)="filters.binSheet.more()"
      (dismiss)="leaveBins()"
    >
      <tqui-modal-sheet-header (closeClick)="bins.dismiss()">
        {{ 'INVENTORY.FILTERBYBIN' | translate }}
        <button type="button" tquiSuffix (click)="filters.selectedBinOption.set([])">
          {{ 'INVENTORY.CLEAR' | translate }}
        </button>
      </tqui-modal-sheet-header>
      <tqui-modal-sheet-sticky-bar>
        <app-search-field
          [maxlength]="200"
          [placeholder]="'INVENTORY.SEARCHPLAC' | translate"
          [(value)]="filters.binSheet.text"
          (submitted)="searchBins()"
          (cleared)="filters.binSheet.search('')"
        />
        @if (filters.binSheet.failure(); as failure) {
          <app-error-page [info]="failure" (onBtnClick)="filters.binSheet.load()" />
        } @else if (filters.binSheet.isEmpty()) {
          <p class="none">{{ 'INVENTORY.NORESULTS' | translate }}</p>
        }
      </tqui-modal-sheet-sticky-bar>
      <tqui-modal-sheet-footer>
        <tqui-flat-button color="primary" (buttonClick)="applyBins()">{{
          'COMMON.APPLY' | translate
        }}</tqui-flat-button>
      </tqui-modal-sheet-footer>
    </tqui-multi-select-modal-sheet>

    <tqui-select-modal-sheet
      #choices
      [options]="choice().options()"
      [selectedOption]="choice().selected()"
      [isLoading]="choice().sheet.isLoading()"
      [isCutShort]="choice().sheet.isCutShort()"
      (selectedOptionChange)="choose($event)"
      (endReached)="choice().sheet.more()"
    >
      <tqui-modal-sheet-header (closeClick)="leaveChoices()">
        {{ (isRefining() ? choice().title : choice().label) | translate }}
      </tqui-modal-sheet-header>
      <tqui-modal-sheet-sticky-bar>
        <app-search-field
          [maxlength]="200"
          [placeholder]="'INVENTORY.SEARCHPLAC' | translate"
          [(value)]="choice().sheet.text"
          (submitted)="choice().sheet.search()"
          (cleared)="choice().sheet.search('')"
        />
        @if (choice().sheet.failure(); as failure) {
          <app-error-page [info]="failure" (onBtnClick)="choice().sheet.load()" />
        } @else if (choice().sheet.isEmpty()) {
          <p class="none">{{ 'INVENTORY.NORESULTS' | translate }}</p>
        }
      </tqui-modal-sheet-sticky-bar>
    </tqui-select-modal-sheet>
  `,
  styles: `
    app-error-page {
      height: auto;
    }

    .none {
      padding: var(--space-6);
      color: var(--color-ink-muted);
      text-align: center;
    }
  `,
})
export class ItemFilterSheetsComponent {
  private readonly bins = viewChild.required<TquiMultiSelectModalSheetComponent>('bins');
  private readonly choices = viewChild.required<TquiSelectModalSheetComponent>('choices');
  protected readonly filters = inject(ItemFilters);

  /** Over a list of results, not the form. */
  readonly isRefining = input(false);

  /** Another choice or other bins to search by. */
  readonly changed = output();

  protected readonly choice = signal(this.filters.category);

  openBins(): void {
    this.filters.binSheet.present();
    this.bins().present();
  }

  openChoices(filter: ChoiceFilter): void {
    this.choice.set(filter);
    filter.sheet.present();
    this.choices().present();
  }

  protected searchBins(): void {
    this.filters.applyBins();
    this.filters.binSheet.search();
  }

  protected applyBins(): void {
    this.filters.applyBins();
    this.bins().dismiss();
    this.changed.emit();
  }

  /** However the sheet was closed: what isn't applied is gone. */
  protected leaveBins(): void {
    this.filters.restoreBins();
    forgetSearch(this.filters.binSheet);
  }

  protected leaveChoices(): void {
    this.choices().dismiss();
    forgetSearch(this.choice().sheet);
  }

  protected choose(option: ReturnType<ChoiceFilter['selected']>): void {
    this.choice().choose(option);
    this.changed.emit();
  }
}

function forgetSearch(sheet: SheetOptions): void {
  if (sheet.isSearched()) sheet.search('');
  else sheet.text.set('');
}
