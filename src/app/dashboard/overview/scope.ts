import type { OverviewQuery } from '../../work-order/order/work-order-overview';
import type { StaffId } from '../../work-order/order/work-order';

export interface TradeScope {
  readonly kind: 'trade';
  readonly trade: string;
}

export interface PersonScope {
  readonly kind: 'person';
  /** None for somebody who isn't staff: there is nothing to count, and asked without them the server counts all. */
  readonly staffIds: readonly StaffId[];
  readonly name: string;
  readonly isMe: boolean;
  /** The team in which the person was tapped: the way back. */
  readonly team?: TradeScope;
}

/** Whose work orders a dashboard counts. Each choice is an object of its own, with which the page begins anew. */
export type Scope = { readonly kind: 'all' } | TradeScope | PersonScope;

type Selection = Pick<OverviewQuery, 'trade' | 'followUpBy' | 'buildings'>;

/** Undefined when there is nothing to count. */
export function selectionOf(scope: Scope, buildings: OverviewQuery['buildings']): Selection | undefined {
  switch (scope.kind) {
    case 'all':
      return { buildings };
    case 'trade':
      return { trade: scope.trade, buildings };
    case 'person':
      return scope.staffIds.length ? { trade: '', followUpBy: scope.staffIds, buildings } : undefined;
  }
}
