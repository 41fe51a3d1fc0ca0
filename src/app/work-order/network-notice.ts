import { inject } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { Reach } from '../core/requests/reach';
import { WorkOrderService } from './work-order.service';

/** What a page follows to tell that it is out of reach. */
export function networkNotice() {
  const workOrders = inject(WorkOrderService);
  const isLost = toObservable(inject(Reach).isLost);
  return [isLost, (isLost: boolean) => workOrders.tellOfNetwork(!isLost)] as const;
}
