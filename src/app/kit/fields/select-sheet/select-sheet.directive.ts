import { computed, Directive, input, output, type TemplateRef, viewChild } from '@angular/core';
import { ModalSheetOptions } from '../../core/modal-sheet/modal-sheet-options';
import { TquiModalSheetComponent } from '../../core/modal-sheet/tqui-modal-sheet.component';
import type { AnyOption } from '../select-option';

/** What a page's own row template is given. */
export interface SelectSheetRow<O> {
  $implicit: O;
  option: O;
  isSelected: boolean;
}

/** What the single and the multi-select sheet share; select-sheet.html draws both. */
@Directive()
export abstract class TquiSelectSheet<O extends AnyOption> extends ModalSheetOptions {
  readonly options = input<readonly O[]>([]);
  readonly isLoading = input(false);
  /** There are more options, which could not be loaded. */
  readonly isCutShort = input(false);
  readonly selectedColor = input<string>();
  readonly itemTemplate = input<TemplateRef<SelectSheetRow<O>>>();

  readonly presented = output<void>({ alias: 'present' });
  readonly dismissed = output<void>({ alias: 'dismiss' });
  /** The user has come to the last option, or wants the missing next ones; a page that has no more ignores it. */
  readonly endReached = output<this>();

  private readonly sheet = viewChild.required(TquiModalSheetComponent);

  readonly isOpened = computed(() => this.sheet().isOpened());

  protected abstract readonly tag: string;
  protected abstract readonly isMultiple: boolean;
  protected abstract isSelected(option: O): boolean;
  protected abstract choose(option: O): void;

  protected readonly colorVariable = computed(() => ({
    [`--${this.tag}-selected-color`]: this.selectedColor(),
  }));

  present(): void {
    this.sheet().present();
  }

  dismiss(): void {
    this.sheet().dismiss();
  }
}
