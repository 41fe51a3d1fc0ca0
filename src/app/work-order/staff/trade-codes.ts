import type { TradeDescription } from '../../core/session/descriptions';
import { traitsOf } from '../../core/language/language';

/** An entry of the trade table with its text in the current language. */
export interface TradeText extends TradeDescription {
  readonly description?: string;
}

/** The text of a trade in one of the app's languages, if the table has it. */
export function tradeText(
  localizations: TradeDescription['localizations'] | undefined,
  language: string | null,
): string | undefined {
  const tag = traitsOf(language ?? 'en')?.tradeTag;
  return localizations?.find(({ culture }) => culture === tag)?.value;
}

export function translated(trades: readonly TradeDescription[], language: string | null): TradeText[] {
  return trades.map((trade) => ({ ...trade, description: tradeText(trade.localizations, language) }));
}
