import { computed, Directive, inject, input, numberAttribute } from '@angular/core';
import { Keyboard } from '../platform/keyboard';

/** Makes room under its element for the phone's on-screen keyboard. */
@Directive({
  selector: '[keyboardSafearea]',
  host: {
    '[class.keyboard-safearea]': 'keyboard.height() > 0',
    '[style.--keyboard-safearea-height.px]': 'room()',
  },
})
export class KeyboardSafeareaDirective {
  /** Pixels on top of the keyboard's own height. */
  readonly keyboardSafearea = input(0, { transform: (value: unknown) => numberAttribute(value, 0) });

  protected readonly keyboard = inject(Keyboard);
  protected readonly room = computed(() => {
    const height = this.keyboard.height();
    return height > 0 ? height + this.keyboardSafearea() : 0;
  });
}
