import { Component, computed, input, linkedSignal, output, ViewEncapsulation } from '@angular/core';
import { SHEET_SAFE_AREA } from '../../core/modal-sheet/sheet-safe-area';
import { type AnyOption, optionsByKey } from '../select-option';
import { selectSheetImports } from '../select-sheet/select-sheet-imports';
import { TquiSelectSheet } from '../select-sheet/select-sheet.directive';

/** A list in a sheet to tick any number of options in. It keeps the ticks by itself and stays open. */
@Component({
  selector: 'tqui-multi-select-modal-sheet',
  imports: selectSheetImports,
  templateUrl: '../select-sheet/select-sheet.html',
  styleUrl: '../select-sheet/select-sheet.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-multi-select-modal-sheet' },
  providers: [{ provide: SHEET_SAFE_AREA, useExisting: TquiMultiSelectModalSheetComponent }],
})
export class TquiMultiSelectModalSheetComponent<O extends AnyOption = AnyOption> extends TquiSelectSheet<O> {
  readonly selectedOptions = input<readonly AnyOption[]>([]);
  /** The whole selection, in the order of its ticks. */
  readonly selectedOptionChange = output<O[]>();

  protected readonly tag = 'tqui-multi-select-modal-sheet';
  protected readonly isMultiple = true;

  private readonly byKey = computed(() => optionsByKey(this.options()));
  /** In the order of the ticks. Keys that the list doesn't hold now, in a search for example, stay. */
  private readonly keys = linkedSignal(() => new Set(this.selectedOptions().map(({ key }) => key)));

  protected isSelected(option: O): boolean {
    return this.keys().has(option.key);
  }

  protected choose({ key }: O): void {
    const keys = new Set(this.keys());
    if (!keys.delete(key)) keys.add(key);
    this.keys.set(keys);
    this.selectedOptionChange.emit([...keys].flatMap((one) => this.byKey().get(one) ?? []));
  }
}
