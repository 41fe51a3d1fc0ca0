import {
  afterNextRender,
  afterRenderEffect,
  Component,
  computed,
  type ElementRef,
  inject,
  Injector,
  input,
  output,
  viewChild,
  ViewEncapsulation,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/**
 * A whole number between a minus and a plus button. Typed numbers are not held to the bounds: the page checks them. A text
 * that is no whole number stays in the field, and is NaN to the page.
 */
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
  private readonly field = viewChild.required<ElementRef<HTMLInputElement>>('field');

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

  constructor() {
    afterRenderEffect(() => this.show(this.value()));
  }

  protected commit(): void {
    const typed = wholeNumberIn(this.field().nativeElement);
    // The field shows the page's number, also when this commit leaves it as it was.
    if (!Number.isNaN(typed)) this.show(this.value());
    this.valueChanged.emit(typed);
  }

  /** Whatever stands typed in the field is committed first, and counts once the page has written it back. */
  protected step(by: 1 | -1): void {
    this.field().nativeElement.blur();
    afterNextRender(
      () => {
        const isDisabled = by > 0 ? this.isPlusDisable() : this.isMinusDisable();
        if (!isDisabled && !Number.isNaN(this.value())) this.valueChanged.emit(this.value() + by);
      },
      { injector: this.injector },
    );
  }

  private show(value: number): void {
    if (!Number.isNaN(value)) this.field().nativeElement.value = String(value);
  }
}

/** Nothing counts as 0. The browser tells of some texts only that they are no number. */
function wholeNumberIn({ value, validity }: HTMLInputElement): number {
  if (!value) return validity.badInput ? NaN : 0;
  return /^[+-]?\d+$/.test(value) ? Number(value) : NaN;
}
