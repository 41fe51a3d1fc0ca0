import { Component, inject } from '@angular/core';
import { SendingComponent } from '../core/pieces/sending.component';
import { Reach } from '../core/requests/reach';

/** Stands over what the device has kept while newer is on its way, until the notice of a lost network comes instead. */
@Component({
  selector: 'app-renewing',
  imports: [SendingComponent],
  template: `
    @if (!isLost()) {
      <app-sending text="COMMON.UPDATING" />
    }
  `,
  styles: `
    :host {
      --sending-after: 0s;
    }
  `,
})
export class RenewingComponent {
  protected readonly isLost = inject(Reach).isLost;
}
