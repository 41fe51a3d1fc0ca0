import { computed, inject, Service, signal } from '@angular/core';
import { fromEvent } from 'rxjs';
import { Runtime } from './runtime';

/** The phone's on-screen keyboard. A browser makes room for its own, so there the height stays 0. */
@Service()
export class Keyboard {
  private readonly runtime = inject(Runtime);
  private readonly shownHeight = signal(0);
  private readonly squeezedBy = signal(0);

  /** In pixels, from the moment the keyboard begins to show; 0 while it is hidden. */
  readonly height = this.shownHeight.asReadonly();
  /** How much of the page it hides: nothing where Android has squeezed the page above it. */
  readonly covered = computed(() => Math.max(0, this.height() - this.squeezedBy()));
  /** The page's height without a keyboard: the largest at its present width. */
  private fullPage = { width: 0, height: 0 };

  constructor() {
    if (!this.runtime.native) return;
    this.measurePage();
    fromEvent(window, 'resize').subscribe(() => this.measurePage());
    void this.follow();
  }

  /** Lets the keyboard cover the page instead of squeezing it; a setting of iOS alone. */
  async coverPage(): Promise<void> {
    if (this.runtime.system !== 'ios') return;
    const { Keyboard: plugin, KeyboardResize } = await import('@capacitor/keyboard');
    await plugin.setResizeMode({ mode: KeyboardResize.None });
  }

  private measurePage(): void {
    const { innerWidth: width, innerHeight: height } = window;
    const full = width === this.fullPage.width ? Math.max(height, this.fullPage.height) : height;
    this.fullPage = { width, height: full };
    this.squeezedBy.set(full - height);
  }

  private async follow(): Promise<void> {
    const { Keyboard: plugin } = await import('@capacitor/keyboard');
    await plugin.addListener('keyboardWillShow', ({ keyboardHeight }) =>
      this.shownHeight.set(keyboardHeight),
    );
    await plugin.addListener('keyboardWillHide', () => this.shownHeight.set(0));
  }
}
