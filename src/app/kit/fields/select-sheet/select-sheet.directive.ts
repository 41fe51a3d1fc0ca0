import { computed, Directive, effect, input, output, type TemplateRef, viewChild } from '@angular/core';
import { ModalSheetOptions } from '../../core/modal-sheet/modal-sheet-options';
import { TquiModalSheetContentComponent } from '../../core/modal-sheet/tqui-modal-sheet-content.component';
import { TquiModalSheetComponent } from '../../core/modal-sheet/tqui-modal-sheet.component';
import type { AnyOption } from '../select-option';

/** What a page's own row template is given. */
export interface SelectSheetRow<O> {
  $implicit: O;
  option: O;
  isSelected: boolean;
}

const NEAR_END = 20;

/** What the single and the multi-select sheet share; select-sheet.html draws both. */
@Directive()
export abstract class TquiSelectSheet<O extends AnyOption> extends ModalSheetOptions {
  readonly options = input<readonly O[]>([]);
  readonly isLoading = input(false);
  readonly selectedColor = input<string>();
  readonly itemTemplate = input<TemplateRef<SelectSheetRow<O>>>();

  readonly presented = output<void>({ alias: 'present' });
  readonly dismissed = output<void>({ alias: 'dismiss' });
  /** On every movement near the end of the list; the page ignores it while it is loading. */
  readonly endReached = output<this>();

  private readonly sheet = viewChild.required(TquiModalSheetComponent);
  private readonly content = viewChild(TquiModalSheetContentComponent);

  protected abstract readonly tag: string;
  protected abstract readonly isMultiple: boolean;
  protected abstract isSelected(option: O): boolean;
  protected abstract choose(option: O): void;

  protected readonly colorVariable = computed(() => ({
    [`--${this.tag}-selected-color`]: this.selectedColor(),
  }));

  constructor() {
    super();
    effect(() => {
      const list = this.content()?.elRef.nativeElement;
      // Not in the template, where each movement would have the rows checked anew.
      list?.addEventListener('scroll', () => this.reportEnd(list), { passive: true });
    });
  }

  present(): void {
    this.sheet().present();
  }

  dismiss(): void {
    this.sheet().dismiss();
  }

  private reportEnd({ clientHeight, scrollTop, scrollHeight }: HTMLElement): void {
    if (clientHeight + scrollTop >= scrollHeight - NEAR_END) this.endReached.emit(this);
  }
}
