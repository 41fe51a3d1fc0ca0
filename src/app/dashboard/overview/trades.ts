import { TradeTypeIcon } from '../../core/settings/enumerations';

export const ALL = 'A';

/** The trades with slices of their own. All others are "O". */
export const tradeColors = { B: '#6B973E', E: '#BF5442', H: '#687EB8', P: '#BE904A', O: '#796F58' } as const;

export const trades = ['B', 'E', 'H', 'P'] as const;

/** How toolbar and sheet show a trade, or all of them. */
export function tradeLook(trade: string): { readonly icon: string; readonly color: string } {
  const icon = (TradeTypeIcon as Readonly<Record<string, string>>)[trade];
  return icon ? { icon, color: '#908D89' } : { icon: 'widgets', color: '#796F58' };
}
