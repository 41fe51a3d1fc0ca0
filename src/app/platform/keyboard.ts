import { inject, Service, signal } from '@angular/core';
import { Runtime } from './runtime';

/** The phone's on-screen keyboard. A browser makes room for its own, so there the height stays 0. */
@Service()
export class Keyboard {
  private readonly runtime = inject(Runtime);
  private readonly shownHeight = signal(0);

  /** In pixels, from the moment the keyboard begins to show; 0 while it is hidden. */
  readonly height = this.shownHeight.asReadonly();

  constructor() {
    if (this.runtime.native) void this.follow();
  }

  /** Lets the keyboard cover the page instead of squeezing it; a setting of iOS alone. */
  async coverPage(): Promise<void> {
    if (this.runtime.system !== 'ios') return;
    const { Keyboard: plugin, KeyboardResize } = await import('@capacitor/keyboard');
    await plugin.setResizeMode({ mode: KeyboardResize.None });
  }

  private async follow(): Promise<void> {
    const { Keyboard: plugin } = await import('@capacitor/keyboard');
    await plugin.addListener('keyboardWillShow', ({ keyboardHeight }) =>
      this.shownHeight.set(keyboardHeight),
    );
    await plugin.addListener('keyboardWillHide', () => this.shownHeight.set(0));
  }
}
