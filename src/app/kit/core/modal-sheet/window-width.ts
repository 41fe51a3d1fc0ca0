import { Service, signal } from '@angular/core';

/** One listener for all sheets, however many a page holds. */
@Service()
export class WindowWidth {
  private readonly current = signal(window.innerWidth);
  readonly width = this.current.asReadonly();

  constructor() {
    window.addEventListener('resize', () => this.current.set(window.innerWidth), { passive: true });
  }
}
