import {
  afterRenderEffect,
  computed,
  Directive,
  ElementRef,
  inject,
  input,
  numberAttribute,
} from '@angular/core';
import { Keyboard } from '../../platform/keyboard';

/** On a field that takes the focus: the toolkit doesn't scroll for it. It knows nothing of the room made here. */
const SKIP_SCROLL_ASSIST = 'data-ionic-skip-scroll-assist';

/**
 * Lets the content area that carries it end above the phone's on-screen keyboard, with the field that is being filled in
 * sight. A page with buttons below its content carries it itself, in `hostDirectives`.
 */
@Directive({
  selector: '[keyboardSafearea]',
  host: {
    '[class.keyboard-safearea]': 'keyboard.height() > 0',
    '[style.--keyboard-safearea-height.px]': 'room()',
  },
})
export class KeyboardSafeareaDirective {
  /** Pixels on top of what the keyboard covers. */
  readonly keyboardSafearea = input(0, { transform: (value: unknown) => numberAttribute(value, 0) });

  protected readonly keyboard = inject(Keyboard);
  protected readonly room = computed(() => {
    const covered = this.keyboard.covered();
    return covered > 0 ? covered + this.keyboardSafearea() : 0;
  });

  constructor() {
    const area = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Before the toolkit's own listener on the field
    area.addEventListener(
      'focusin',
      ({ target }) => (target as HTMLElement).setAttribute(SKIP_SCROLL_ASSIST, 'true'),
      { capture: true },
    );
    afterRenderEffect(() => {
      const field = document.activeElement;
      if (this.room() && area.contains(field)) field?.scrollIntoView({ block: 'nearest' });
    });
  }
}
