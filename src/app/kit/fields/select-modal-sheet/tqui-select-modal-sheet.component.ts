/*
 * Gives the shared select sheet its rules for a single choice: which row is marked and what
 * choosing does. Template and styles are the shared ones, and the mark follows `selectedOption`,
 * so it moves only when the parent changes that.
 */
import { Component, input, output, ViewEncapsulation } from '@angular/core';
import { SHEET_SAFE_AREA } from '../../core/modal-sheet/sheet-safe-area';
import { type AnyOption, isSameOption } from '../select-option';
import { selectSheetImports } from '../select-sheet/select-sheet-imports';
import { TquiSelectSheet } from '../select-sheet/select-sheet.directive';

/** A list in a sheet to pick one option from, which closes it. The page writes the choice back. */
@Component({
  selector: 'tqui-select-modal-sheet',
  imports: selectSheetImports,
  templateUrl: '../select-sheet/select-sheet.html',
  styleUrl: '../select-sheet/select-sheet.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-select-modal-sheet' },
  providers: [{ provide: SHEET_SAFE_AREA, useExisting: TquiSelectModalSheetComponent }],
})
export class TquiSelectModalSheetComponent<O extends AnyOption = AnyOption> extends TquiSelectSheet<O> {
  readonly selectedOption = input<AnyOption | null>(null);
  readonly selectedOptionChange = output<O>();

  protected readonly tag = 'tqui-select-modal-sheet';
  protected readonly isMultiple = false;

  protected isSelected(option: O): boolean {
    // With nothing selected no row is marked, as `isSameOption` is false when either side is
    // missing.
    return isSameOption(option, this.selectedOption());
  }

  protected choose(option: O): void {
    // The sheet is asked to close before any listener hears of the choice.
    this.dismiss();
    this.selectedOptionChange.emit(option);
  }
}
