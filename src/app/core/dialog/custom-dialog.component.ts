import { Component, input } from '@angular/core';
import { CLOSED_DIALOG, type DialogParam } from './dialog-param';
import { DialogWindowComponent } from './dialog-window.component';

/**
 * Shows what `CustomDialogService` publishes. Its deferred block holds a component of our own and nothing else: a
 * package used there directly would stay in the first download as a whole.
 */
@Component({
  selector: 'app-custom-dialog',
  imports: [DialogWindowComponent],
  template: `
    <!-- Fetched while the app is idle, so that it is there when the network isn't. -->
    @defer (when dislogParam().isOpen; prefetch on idle) {
      <app-dialog-window [param]="dislogParam()" />
    }
  `,
})
export class CustomDialogComponent {
  readonly dislogParam = input<DialogParam>(CLOSED_DIALOG);
}
