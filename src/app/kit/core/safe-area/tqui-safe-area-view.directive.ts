import { computed, DestroyRef, Directive, ElementRef, inject, input, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { debounce } from '../../debounce';
import { observeResize } from '../../element-resize';
import { safeAreaOffset } from './safe-area-offset';

const MEASURE_DELAY = 100;

/**
 * Tells its element how much of the device's safe areas reaches into it, wherever it lies:
 * `--tqui-safe-area-offset-top` and `--tqui-safe-area-offset-bottom`.
 */
@Directive({
  selector: '[tquiSafeAreaView]',
  host: {
    '[style.--tqui-safe-area-offset-top]': 'topInset()',
    '[style.--tqui-safe-area-offset-bottom]': 'bottomInset()',
  },
})
export class TquiSafeAreaViewDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly distance = signal(
    { top: 0, bottom: 0 },
    { equal: (a, b) => a.top === b.top && a.bottom === b.bottom },
  );

  readonly maxTopInset = input('', { alias: 'tquiSafeAreaViewMaxTopInset' });
  readonly maxBottomInset = input('', { alias: 'tquiSafeAreaViewMaxBottomInset' });
  readonly minTopInset = input('', { alias: 'tquiSafeAreaViewMinTopInset' });
  readonly minBottomInset = input('', { alias: 'tquiSafeAreaViewMinBottomInset' });
  readonly topOffset = input('', { alias: 'tquiSafeAreaViewTopOffset' });
  readonly bottomOffset = input('', { alias: 'tquiSafeAreaViewBottomOffset' });

  protected readonly topInset = computed(() =>
    safeAreaOffset('top', this.distance().top, {
      offset: this.topOffset(),
      min: this.minTopInset(),
      max: this.maxTopInset(),
    }),
  );
  protected readonly bottomInset = computed(() =>
    safeAreaOffset('bottom', this.distance().bottom, {
      offset: this.bottomOffset(),
      min: this.minBottomInset(),
      max: this.maxBottomInset(),
    }),
  );

  private readonly requestMeasure = debounce(
    () => requestAnimationFrame(() => this.measure()),
    MEASURE_DELAY,
  );

  constructor() {
    observeResize(this.element)
      .pipe(takeUntilDestroyed(inject(DestroyRef)))
      .subscribe(this.requestMeasure);
  }

  /** Goes on for as long as the element moves, as in a sheet that slides in. */
  private measure(): void {
    // Out of the page between two showings: what was measured last will hold again.
    if (!this.element.isConnected) return;
    const { top, bottom } = this.element.getBoundingClientRect();
    const before = this.distance();
    // Still sliding in from beyond an edge: it will come to rest inside.
    this.distance.set({
      top: Math.max(0, Math.round(top)),
      bottom: Math.max(0, Math.round(window.innerHeight - bottom)),
    });
    if (this.distance() !== before) this.requestMeasure();
  }
}
