import {
  afterNextRender,
  Component,
  computed,
  inject,
  Injector,
  input,
  output,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A whole number between a minus and a plus button. Typed numbers are not held to the bounds: the page checks them. */
@Component({
  selector: 'tqui-counter',
  imports: [TranslatePipe],
  templateUrl: './tqui-counter.component.html',
  styleUrl: './tqui-counter.component.scss',
  encapsulation: ViewEncapsulation.None,
  host: { class: 'tqui-counter' },
})
export class TquiCounterComponent {
  private readonly injector = inject(Injector);

  readonly value = input(0);
  readonly min = input<number | null>();
  readonly max = input<number | null>();
  readonly disabled = input(false);
  readonly inputClass = input('');
  readonly enterkeyhint = input('done');
  readonly label = input('');

  readonly valueChanged = output<number>();
  readonly inputFocused = output<FocusEvent>();
  readonly inputBlurred = output<FocusEvent>();

  readonly isPlusDisable = computed(() => this.disabled() || this.value() >= (this.max() ?? Infinity));
  readonly isMinusDisable = computed(() => this.disabled() || this.value() <= (this.min() ?? -Infinity));

  protected commit(field: HTMLInputElement): void {
    const typed = parseInt(field.value, 10) || 0;
    // The field shows the page's number, also when this commit leaves it as it was.
    field.value = String(this.value());
    this.valueChanged.emit(typed);
  }

  /** Whatever stands typed in the field is committed first, and counts once the page has written it back. */
  protected step(by: 1 | -1, field: HTMLInputElement): void {
    field.blur();
    afterNextRender(
      () => {
        const isDisabled = by > 0 ? this.isPlusDisable() : this.isMinusDisable();
        if (!isDisabled) this.valueChanged.emit(this.value() + by);
      },
      { injector: this.injector },
    );
  }
}
