import { inject, Injector, Service } from '@angular/core';
import type { SnackbarConfig, SnackbarData } from './snackbar-data';
import { TquiSnackBar } from './tqui-snack-bar.service';

/** Shows one short message at a time; a new one replaces the one on screen. */
@Service()
export class SnackbarManager {
  private readonly snackBar = inject(TquiSnackBar);
  // Knows the nearest scoped overlay container: the bar shows in that one.
  private readonly injector = inject(Injector);

  displaySnackbar(data: SnackbarData, config: SnackbarConfig = {}): void {
    this.snackBar.open(data, config, this.injector);
  }

  /** Closes the bar on screen, whoever opened it. */
  readonly dismissSnackbar = (): void => this.snackBar.dismiss();
}
