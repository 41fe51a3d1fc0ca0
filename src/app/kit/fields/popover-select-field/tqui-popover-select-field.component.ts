/*
 * Makes a select field the trigger of a popover list. The option picked there is looked up by its
 * key in `options` and emitted, and the field goes on showing `selectedOption` until the parent
 * changes it. The popover's opening and closing count as focus and blur of the field.
 */
import { Component, computed, input, output, viewChild, ViewEncapsulation } from '@angular/core';
import { TquiPopoverTriggerForDirective } from '../../core/popover/tqui-popover-trigger-for.directive';
import { TquiBaseSelectFieldComponent } from '../base-select-field/tqui-base-select-field.component';
import { type AnyOption, optionsByKey } from '../select-option';
import { TquiSelectPopoverComponent } from '../select-popover/tqui-select-popover.component';

/** A select field whose list opens under it. The page writes the choice back. */
@Component({
  selector: 'tqui-popover-select-field',
  imports: [TquiBaseSelectFieldComponent, TquiPopoverTriggerForDirective, TquiSelectPopoverComponent],
  template: `
    <tqui-base-select-field
      [tquiPopoverTriggerFor]="list"
      [value]="selectedOption()?.label ?? ''"
      [label]="label()"
      [placeholder]="placeholder()"
      [disabled]="disabled()"
      [errorMessage]="errorMessage()"
    />
    <tqui-select-popover
      #list
      xPosition="before"
      [yOffset]="errorMessage() ? -20 : 0"
      [options]="options()"
      [isLoading]="isLoading()"
      [selectedOption]="selectedOption()"
      (selectedOptionChange)="selectedOptionChange.emit(byKey().get($event.key) ?? null)"
      (open)="fieldFocused.emit()"
      (close)="fieldBlurred.emit()"
    />
  `,
  styles: '.tqui-popover-select-field { display: block; }',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-popover-select-field' },
})
export class TquiPopoverSelectFieldComponent<O extends AnyOption = AnyOption> {
  readonly label = input('');
  readonly disabled = input(false);
  readonly options = input<readonly O[]>([]);
  readonly isLoading = input(false);
  /**
   * Its own label is shown, so it needn't be among `options`, for example while these are still
   * loading.
   */
  readonly selectedOption = input<AnyOption | null>(null);
  readonly placeholder = input<string>();
  readonly errorMessage = input<string | null>();

  readonly selectedOptionChange = output<O | null>();
  readonly fieldFocused = output();
  readonly fieldBlurred = output();

  private readonly trigger = viewChild.required(TquiPopoverTriggerForDirective);

  /**
   * Made anew when `options` changes. A picked key that the list no longer holds is emitted as
   * null, and of two options with one key the later is emitted, so keys should be unique.
   */
  protected readonly byKey = computed(() => optionsByKey(this.options()));

  /**
   * To focus is to open the list; `fieldFocused` comes from the popover's `open` event, not from
   * here.
   */
  focus(): void {
    this.trigger().open();
  }

  /**
   * Likewise, `fieldBlurred` follows from the popover's `close` event.
   */
  blur(): void {
    this.trigger().close();
  }
}
