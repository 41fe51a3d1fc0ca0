import type { ParamMap } from '@angular/router';
import { OvkStatus } from '../../core/settings/enumerations';
import { orderStatuses } from '../order/order-status';
import { orderIdOf } from '../order/work-order';

/** What other screens ask of the list page through its address. */
export interface ListAddress {
  /** The column to begin with. */
  readonly status?: OvkStatus;
  readonly showsMine: boolean;
  readonly tradeCode: string;
  /** The order to open at once. */
  readonly workOrderId?: number;
}

export function listAddress(query: ParamMap): ListAddress {
  const menu = query.get('selectMenu');
  if (!menu) return { showsMine: false, tradeCode: '', workOrderId: orderIdOf(query.get('id')) };
  return {
    status: Object.values(OvkStatus).find((status) => orderStatuses[status].menu === menu),
    showsMine: !!query.get('myWorkOrder'),
    tradeCode: query.get('tradeCode') ?? '',
  };
}
