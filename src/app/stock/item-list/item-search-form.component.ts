import { Component, inject, input, output } from '@angular/core';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { IonToggle } from '@ionic/angular/ion-toggle';
import { TranslatePipe } from '@ngx-translate/core';
import { KeyboardSafeareaDirective } from '../../core/pieces/keyboard-safearea.directive';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiSnackbarAboveDirective } from '../../kit/core/snackbar/tqui-snackbar-above.directive';
import { TquiBaseSelectFieldComponent } from '../../kit/fields/base-select-field/tqui-base-select-field.component';
import { TquiInputFieldModule } from '../../kit/fields/input-field/tqui-input-field.module';
import { type ChoiceFilter, ItemFilters } from './item-filters';

/** What to look for: a text and filters. */
@Component({
  selector: 'app-item-search-form',
  imports: [
    IonSpinner,
    IonToggle,
    KeyboardSafeareaDirective,
    TquiBaseSelectFieldComponent,
    TquiButtonModule,
    TquiInputFieldModule,
    TquiSnackbarAboveDirective,
    TranslatePipe,
  ],
  templateUrl: './item-search-form.component.html',
  styleUrl: './item-search-form.component.scss',
})
export class ItemSearchFormComponent {
  protected readonly filters = inject(ItemFilters);

  readonly isSearching = input(false);

  readonly search = output();
  readonly openBins = output();
  readonly openChoices = output<ChoiceFilter>();

  protected binLabels(): string {
    return this.filters
      .selectedBinOption()
      .map(({ label }) => label)
      .join(', ');
  }

  protected reset(): void {
    this.filters.searchText.set('');
    this.filters.reset();
  }
}
