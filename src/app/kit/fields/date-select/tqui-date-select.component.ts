/*
 * Shows the chosen date on a button and the options in a popover. Dates and plain options alike
 * are first turned into list options with a key and a label. The popover reports the one picked,
 * and byKey leads from its key back to the page's own option, which is emitted. The popover's open
 * and close events drive the focused look and the focus and blur outputs.
 */
import { Component, computed, input, output, signal, viewChild, ViewEncapsulation } from '@angular/core';
import { TquiPopoverTriggerForDirective } from '../../core/popover/tqui-popover-trigger-for.directive';
import { TquiSelectPopoverComponent } from '../select-popover/tqui-select-popover.component';
import { type DateSelectOption, listOption } from './date-select-option';

/** A compact select of dates, in practice months. The page writes the choice back. */
@Component({
  selector: 'tqui-date-select',
  imports: [TquiPopoverTriggerForDirective, TquiSelectPopoverComponent],
  template: `
    <button class="tqui-date-select__button" type="button" [tquiPopoverTriggerFor]="list">
      <span class="tqui-date-select__label" [class.tqui-date-select__placeholder]="!selected()">
        {{ selected()?.label ?? placeholder() }}
      </span>
      <span class="material-icons-outlined" aria-hidden="true">arrow_drop_down</span>
    </button>
    <tqui-select-popover
      #list
      [options]="listOptions()"
      [selectedOption]="selected()"
      (selectedOptionChange)="selectedOptionChange.emit(byKey().get($event.key) ?? null)"
      (open)="setOpen(true)"
      (close)="setOpen(false)"
    />
  `,
  styleUrl: './tqui-date-select.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-date-select', '[class.tqui-date-select--focused]': 'isOpen()' },
})
export class TquiDateSelectComponent<O extends DateSelectOption = DateSelectOption> {
  readonly options = input<readonly O[]>([]);
  readonly selectedOption = input<DateSelectOption | null>(null);
  /**
   * Formats date options only; plain ones keep their label. By default, 2 February 2024 shows as
   * 02-2024.
   */
  readonly dateFormat = input('MM-YYYY');
  readonly placeholder = input('');

  readonly selectedOptionChange = output<O | null>();
  readonly selectFocus = output();
  readonly selectBlur = output();

  private readonly trigger = viewChild.required(TquiPopoverTriggerForDirective);

  protected readonly isOpen = signal(false);
  protected readonly selected = computed(() => {
    const option = this.selectedOption();
    // Built from the selected option itself, so a choice that is missing from the options still
    // shows its label.
    return option && listOption(option, this.dateFormat());
  });
  protected readonly listOptions = computed(() =>
    this.options().map((option) => listOption(option, this.dateFormat())),
  );
  /**
   * Pairing by index works because listOptions maps the options one to one, in order. Of two
   * options with the same key, the later one wins.
   */
  protected readonly byKey = computed(
    () => new Map(this.listOptions().map(({ key }, index) => [key, this.options()[index]])),
  );

  /**
   * Opens the list. The open state and selectFocus follow from the popover's event, not from this
   * call.
   */
  focus(): void {
    this.trigger().open();
  }

  blur(): void {
    this.trigger().close();
  }

  protected setOpen(isOpen: boolean): void {
    this.isOpen.set(isOpen);
    (isOpen ? this.selectFocus : this.selectBlur).emit();
  }
}
