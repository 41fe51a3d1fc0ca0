import { Component, computed, input, model, signal, viewChild } from '@angular/core';
import { translate, TranslatePipe } from '@ngx-translate/core';
import { SearchFieldComponent } from '../../core/pieces/search-field.component';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiUserItemModule } from '../../kit/core/user-item/tqui-user-item.module';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import { TquiSelectModalSheetComponent } from '../../kit/fields/select-modal-sheet/tqui-select-modal-sheet.component';
import type { SelectOption } from '../../kit/fields/select-option';
import { holdsText } from './holds-text';

export interface Storeroom {
  readonly id: string | number;
  readonly code: string;
  readonly description?: string | null;
}

/** Each storeroom once, in the order in which they come. */
export function distinct(storerooms: readonly Storeroom[]): Storeroom[] {
  const found = new Map<Storeroom['id'], Storeroom>();
  for (const room of storerooms) if (!found.has(room.id)) found.set(room.id, room);
  return [...found.values()];
}

interface StoreroomOption extends SelectOption<Storeroom['id']> {
  readonly description?: string | null;
}

const ANY = '';

/** The chip that narrows lines to one storeroom, with the sheet in which it is chosen. */
@Component({
  selector: 'app-storeroom-filter',
  imports: [
    SearchFieldComponent,
    TquiChipModule,
    TquiModalSheetModule,
    TquiSelectModalSheetComponent,
    TquiUserItemModule,
    TranslatePipe,
  ],
  template: `
    <tqui-chip icon="arrow_drop_down" [isSelected]="!!chosen()" (chipClick)="sheet().present()">{{
      chosen()?.code ?? ('STOCKTAKE.STOREROOM' | translate)
    }}</tqui-chip>
    <tqui-select-modal-sheet
      [options]="options()"
      [selectedOption]="selected()"
      [itemTemplate]="item"
      [addKeyboardPadding]="true"
      (selectedOptionChange)="choose($event)"
    >
      <tqui-modal-sheet-header (closeClick)="sheet().dismiss()">{{
        'STOCKTAKE.FILTERBYSTOREROOM' | translate
      }}</tqui-modal-sheet-header>
      <tqui-modal-sheet-sticky-bar>
        <app-search-field
          [placeholder]="'INVENTORY.SEARCHPLAC' | translate"
          [maxlength]="200"
          [(value)]="searchText"
          (submitted)="searched.set($event)"
          (cleared)="searched.set('')"
        />
        @if (!options().length) {
          <p class="none">{{ 'INVENTORY.NORESULTS' | translate }}</p>
        }
      </tqui-modal-sheet-sticky-bar>
    </tqui-select-modal-sheet>

    <ng-template #item let-option let-isSelected="isSelected">
      <tqui-user-item>
        <tqui-user-item-name>{{ option.label }}</tqui-user-item-name>
        <tqui-user-item-description>{{ option.description }}</tqui-user-item-description>
        @if (isSelected) {
          <img tquiSuffix src="assets/icon/stock-take/check_circle.svg" alt="" />
        }
      </tqui-user-item>
    </ng-template>
  `,
  styles: `
    :host {
      display: block;
    }

    .none {
      padding: var(--space-6);
      color: var(--color-ink-muted);
      text-align: center;
    }

    tqui-user-item {
      min-height: 56px;
      padding: var(--space-1) var(--space-4);
      border-bottom: 1px solid var(--color-line);
    }
  `,
})
export class StoreroomFilterComponent {
  protected readonly sheet = viewChild.required<TquiSelectModalSheetComponent<StoreroomOption>>(
    TquiSelectModalSheetComponent,
  );

  readonly storerooms = input.required<readonly Storeroom[]>();
  /** Undefined for any. */
  readonly chosen = model<Storeroom>();

  protected readonly searchText = signal('');
  protected readonly searched = signal('');
  private readonly any = translate('STOCKTAKE.ANYROOM');

  protected readonly options = computed(() => {
    return [
      { key: ANY, label: String(this.any()) },
      ...this.storerooms().map(({ id, code, description }) => ({ key: id, label: code, description })),
    ].filter(({ label, description }: StoreroomOption) => holdsText(this.searched(), [label, description]));
  });
  protected readonly selected = computed(() => ({ key: this.chosen()?.id ?? ANY, label: '' }));

  protected choose({ key }: StoreroomOption): void {
    this.chosen.set(this.storerooms().find(({ id }) => id === key));
  }
}
