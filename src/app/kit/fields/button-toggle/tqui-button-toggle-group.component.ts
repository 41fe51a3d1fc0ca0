import { Component, input, linkedSignal, output, ViewEncapsulation } from '@angular/core';

/** Toggles in one row, of which one is on, or any number with `multiple`. It marks the tapped one by itself. */
@Component({
  selector: 'tqui-button-toggle-group',
  template: '<ng-content />',
  styleUrl: './tqui-button-toggle-group.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-button-toggle-group', role: 'group' },
})
export class TquiButtonToggleGroupComponent<V = unknown> {
  // The page's word. `value` is what is selected now.
  // eslint-disable-next-line @angular-eslint/no-input-rename
  readonly writtenValue = input<V>(undefined, { alias: 'value' });
  readonly multiple = input(false);

  readonly valueChange = output<{ value: V }>();

  private readonly current = linkedSignal<unknown>(() => this.writtenValue());
  readonly value = this.current.asReadonly();

  isSelected(value: unknown): boolean {
    const current = this.current();
    return this.multiple() ? Array.isArray(current) && current.includes(value) : current === value;
  }

  /** A tap on the only selected toggle of a single choice leaves it selected. */
  toggle(value: unknown): void {
    const isSelected = this.isSelected(value);
    if (!this.multiple()) {
      if (!isSelected) this.change(value);
      return;
    }
    const others = (Array.isArray(this.current()) ? (this.current() as unknown[]) : []).filter(
      (one) => one !== value,
    );
    this.change(isSelected ? others : [...others, value]);
  }

  private change(value: unknown): void {
    this.current.set(value);
    this.valueChange.emit({ value: value as V });
  }
}
