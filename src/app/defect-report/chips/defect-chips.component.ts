import { Component, computed, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ChipRowComponent } from '../../core/pieces/chip-row.component';
import { TquiButtonModule } from '../../kit/core/button/tqui-button.module';
import { TquiModalSheetModule } from '../../kit/core/modal-sheet/tqui-modal-sheet.module';
import { TquiChipModule } from '../../kit/fields/chip/tqui-chip.module';
import { TquiMultiSelectModalSheetComponent } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.component';
import { TquiMultiSelectModalSheetModule } from '../../kit/fields/multi-select-modal-sheet/tqui-multi-select-modal-sheet.module';
import type { SelectOption } from '../../kit/fields/select-option';
import { leavesOf, type TreeListNode } from '../tree-list/tree-list-node';
import { TreeListSelectModalComponent } from '../tree-list/tree-list-select-modal.component';
import { type ChipValues, type DefectChip, defaultsOf, isDefault } from './defect-chip';

/** The row of filters above the list of reports. It reports every change; the list keeps what is chosen. */
@Component({
  selector: 'app-chips',
  imports: [
    ChipRowComponent,
    TquiButtonModule,
    TquiChipModule,
    TquiModalSheetModule,
    TquiMultiSelectModalSheetModule,
    TranslatePipe,
    TreeListSelectModalComponent,
  ],
  templateUrl: './defect-chips.component.html',
  styleUrls: ['../sheets/sheet.scss', './defect-chips.component.scss'],
})
export class DefectChipsComponent {
  private readonly optionsSheet = viewChild.required(TquiMultiSelectModalSheetComponent);
  private readonly treeSheet = viewChild.required(TreeListSelectModalComponent);

  readonly chips = input.required<readonly DefectChip[]>();
  readonly values = input.required<ChipValues>();
  readonly disabled = input(false);

  readonly onChipsDataEmit = output<ChipValues>();

  /** Whose sheet is open. */
  private readonly edited = signal('');
  private readonly editedChip = computed(() => this.chips().find(({ key }) => key === this.edited()));
  /** What is ticked in the open sheet; counts once it is applied. */
  protected readonly ticked = signal<readonly SelectOption[]>([]);

  protected readonly options = computed(() => {
    const chip = this.editedChip();
    return chip?.type === 'mulitSelect' ? chip.options : [];
  });
  protected readonly filterBy = computed(() => this.editedChip()?.label ?? this.chips()[0].label);
  protected readonly showResetBtn = computed(
    () => !this.chips().every((chip) => isDefault(chip, this.values()[chip.key])),
  );

  protected countOf({ key }: DefectChip): number {
    const value = this.values()[key];
    return typeof value === 'boolean' ? Number(value) : value.length;
  }

  protected onChipClick(chip: DefectChip): void {
    const value = this.values()[chip.key];
    this.edited.set(chip.key);
    if (typeof value === 'boolean') return this.report(!value);
    if (chip.type === 'mulitSelect') {
      this.tick(value);
      this.optionsSheet().present();
    } else if (chip.type === 'treeSelect') {
      const chosen = chip.options.flatMap(leavesOf).filter((leaf) => value.includes(String(leaf.value)));
      this.treeSheet().open(chip.options, chosen, true);
    }
  }

  protected resetTicked(): void {
    const chip = this.editedChip();
    if (chip?.type === 'mulitSelect') this.tick(chip.defaults);
  }

  protected applyMulitSelect(): void {
    this.optionsSheet().dismiss();
    this.report(
      this.ticked()
        .map(({ key }) => key)
        .toSorted(),
    );
  }

  protected treeListSelectApply(leaves: readonly TreeListNode[]): void {
    this.report(leaves.map(({ value }) => String(value)));
  }

  protected resetAll(): void {
    this.onChipsDataEmit.emit(defaultsOf(this.chips()));
  }

  private tick(keys: readonly string[]): void {
    this.ticked.set(this.options().filter(({ key }) => keys.includes(key)));
  }

  private report(value: ChipValues[string]): void {
    this.onChipsDataEmit.emit({ ...this.values(), [this.edited()]: value });
  }
}
