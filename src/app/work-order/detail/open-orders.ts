import { computed, Service, signal, type Signal } from '@angular/core';

/** The orders that stand in place of their pages; several pages are kept alive, each with its own. */
@Service()
export class OpenOrders {
  private readonly details = signal<readonly Signal<boolean>[]>([]);

  /** The user has an order before them, and no list. */
  readonly isEntryDetail = computed(() => this.details().some((isOnScreen) => isOnScreen()));

  add(isOnScreen: Signal<boolean>): () => void {
    this.details.update((details) => [...details, isOnScreen]);
    return () => this.details.update((details) => details.filter((other) => other !== isOnScreen));
  }
}
