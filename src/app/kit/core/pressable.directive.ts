import { booleanAttribute, Directive, input } from '@angular/core';

/** Lets the keyboard and a screen reader press what a finger taps; for what can't be a button element. */
@Directive({
  selector: '[tquiPressable]',
  host: {
    '[attr.role]': "tquiPressable() ? 'button' : null",
    '[attr.tabindex]': 'tquiPressable() ? 0 : null',
    '(keydown.enter)': 'press($event)',
    '(keydown.space)': 'press($event)',
  },
})
export class PressableDirective {
  readonly tquiPressable = input(false, { transform: booleanAttribute });

  protected press(event: Event): void {
    const element = event.currentTarget as HTMLElement;
    // Keys pressed on a control inside are that control's own.
    if (!this.tquiPressable() || event.target !== element) return;
    event.preventDefault();
    element.click();
  }
}
