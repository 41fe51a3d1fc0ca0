/*
 * Shows the chosen label or labels in a field and leaves the choosing to a sheet. The choice comes
 * in through `selectedOption`, is sorted into a single option or a list, and a new one goes out
 * through `selectedOptionChange` without being stored. The sheet's opening and closing are each
 * reported twice, as events of the sheet and as focus and blur of the field.
 */
import { NgTemplateOutlet } from '@angular/common';
import {
  Component,
  computed,
  input,
  output,
  type TemplateRef,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { ModalSheetOptions } from '../../core/modal-sheet/modal-sheet-options';
import { SHEET_SAFE_AREA } from '../../core/modal-sheet/sheet-safe-area';
import { TquiBaseSelectFieldComponent } from '../base-select-field/tqui-base-select-field.component';
import { TquiMultiSelectModalSheetComponent } from '../multi-select-modal-sheet/tqui-multi-select-modal-sheet.component';
import { TquiSelectModalSheetComponent } from '../select-modal-sheet/tqui-select-modal-sheet.component';
import type { AnyOption } from '../select-option';
import type { SelectSheetRow, TquiSelectSheet } from '../select-sheet/select-sheet.directive';

/** A select field whose list opens in a sheet, for one choice or several. The page writes the choice back. */
@Component({
  selector: 'tqui-modal-sheet-select-field',
  imports: [
    NgTemplateOutlet,
    TquiBaseSelectFieldComponent,
    TquiMultiSelectModalSheetComponent,
    TquiSelectModalSheetComponent,
  ],
  templateUrl: './tqui-modal-sheet-select-field.component.html',
  styles: '.tqui-modal-sheet-select-field { display: block; }',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-modal-sheet-select-field' },
  providers: [{ provide: SHEET_SAFE_AREA, useExisting: TquiModalSheetSelectFieldComponent }],
})
export class TquiModalSheetSelectFieldComponent<
  O extends AnyOption = AnyOption,
  Chosen extends AnyOption | readonly AnyOption[] = O | O[],
> extends ModalSheetOptions {
  readonly label = input('');
  readonly placeholder = input<string>();
  readonly errorMessage = input<string | null>();
  readonly disabled = input(false);
  readonly isMultiple = input(false);
  readonly isLoading = input(false);
  readonly options = input<readonly O[]>([]);
  readonly selectedOption = input<Chosen | null>(null);
  readonly selectedColor = input<string>();
  readonly itemTemplate = input<TemplateRef<SelectSheetRow<O>>>();

  /** As `selectedOption`: one option, or a list when multiple. */
  readonly selectedOptionChange = output<Chosen>();
  readonly endReached = output<{ source: TquiModalSheetSelectFieldComponent<O, Chosen> }>();
  /**
   * `present` and `dismiss` are methods of this class, so these outputs have other names inside
   * and get those two by alias.
   */
  readonly presented = output<void>({ alias: 'present' });
  readonly dismissed = output<void>({ alias: 'dismiss' });
  readonly fieldFocused = output();
  readonly fieldBlurred = output();

  /**
   * Found by its template variable and not by class, so either kind of sheet can stand behind it.
   * While none is rendered it is undefined, and `present` and `dismiss` do nothing.
   */
  private readonly sheet = viewChild<TquiSelectSheet<O>>('sheet');

  /**
   * The shape of the value decides, not `isMultiple`: an array fills this list and leaves
   * `singleOption` null, one option does the reverse, and null leaves both empty.
   */
  protected readonly selectedOptions = computed<readonly AnyOption[]>(() => {
    const selected = this.selectedOption();
    return isList(selected) ? selected : [];
  });
  protected readonly singleOption = computed<AnyOption | null>(() => {
    const selected: AnyOption | readonly AnyOption[] | null = this.selectedOption();
    return isList(selected) ? null : selected;
  });
  /**
   * One option gives its own label, and a list with the labels Red and Blue gives "Red, Blue".
   * With nothing chosen, joining no labels leaves the text empty.
   */
  protected readonly value = computed(
    () =>
      this.singleOption()?.label ??
      this.selectedOptions()
        .map(({ label }) => label)
        .join(', '),
  );

  present(): void {
    this.sheet()?.present();
  }

  dismiss(): void {
    this.sheet()?.dismiss();
  }

  protected choose(chosen: O | O[]): void {
    // The compiler can't link `Chosen` to `isMultiple`, hence the cast. Whoever names the type has
    // to keep the two in step.
    this.selectedOptionChange.emit(chosen as unknown as Chosen);
  }

  protected onPresent(): void {
    this.presented.emit();
    this.fieldFocused.emit();
  }

  protected onDismiss(): void {
    this.dismissed.emit();
    this.fieldBlurred.emit();
  }
}

/**
 * With `Array.isArray` alone, TypeScript would still reckon with a readonly array in the false
 * branch; this guard rules it out there.
 */
function isList(selected: AnyOption | readonly AnyOption[] | null): selected is readonly AnyOption[] {
  return Array.isArray(selected);
}
