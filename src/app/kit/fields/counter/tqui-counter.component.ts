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
  signal,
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

  /** Until it is committed, what is being typed stays. Then the field shows the page's number again. */
  protected readonly isTyping = signal(false);

  constructor() {
    afterRenderEffect(() => {
      const [value, isTyping] = [this.value(), this.isTyping()];
      if (!isTyping && !Number.isNaN(value)) this.field().nativeElement.value = String(value);
    });
  }

  protected commit(): void {
    this.isTyping.set(false);
    this.valueChanged.emit(wholeNumberIn(this.field().nativeElement));
  }

  protected leave(event: FocusEvent): void {
    this.isTyping.set(false);
    this.inputBlurred.emit(event);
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
}

/** Nothing counts as 0. The browser tells of some texts only that they are no number. */
function wholeNumberIn({ value, validity }: HTMLInputElement): number {
  if (!value) return validity.badInput ? NaN : 0;
  const number = Number(value);
  // One with too many digits would come back as another.
  return /^[+-]?\d+$/.test(value) && Number.isSafeInteger(number) ? number : NaN;
}
