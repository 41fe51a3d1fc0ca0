import { inject, type Signal } from '@angular/core';
import { toObservable } from '@angular/core/rxjs-interop';
import { distinctUntilChanged, map, merge } from 'rxjs';
import { AppService } from '../core/requests/app.service';
import { Reach } from '../core/requests/reach';
import { Network } from '../platform/network';
import { WorkOrderService } from './work-order.service';

/**
 * What a page follows to tell that it is out of reach. Where grey bars stand for answers that are on their way it says
 * nothing: they may only be late. Nor does it over an order that has come, while the list behind it is still awaited.
 */
export function networkNotice(isCurrent: Signal<boolean>) {
  const { online } = inject(Network);
  const { inReach } = inject(Reach);
  const workOrders = inject(WorkOrderService);
  const hasNothingToTell = merge(inject(AppService).networkChange$, toObservable(isCurrent)).pipe(
    map(() => inReach() || (online() && isCurrent())),
    distinctUntilChanged(),
  );
  return [hasNothingToTell, (isFine: boolean) => workOrders.tellOfNetwork(isFine)] as const;
}
