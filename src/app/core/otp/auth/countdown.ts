import { signal } from '@angular/core';

/** Counts whole seconds down by the clock, so that time which the app spends in the background counts too. */
export class Countdown {
  private readonly left = signal(0);
  private timer?: ReturnType<typeof setInterval>;

  /** 0 while it doesn't run. */
  readonly seconds = this.left.asReadonly();

  start(seconds: number): void {
    this.stop();
    const end = Date.now() + seconds * 1000;
    this.left.set(seconds);
    this.timer = setInterval(() => {
      const left = Math.ceil((end - Date.now()) / 1000);
      if (left > 0) this.left.set(left);
      else this.stop();
    }, 1000);
  }

  stop(): void {
    clearInterval(this.timer);
    this.left.set(0);
  }
}
