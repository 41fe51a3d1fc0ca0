import type { TradeDescription } from '../core/session/descriptions';

/** An entry of the trade table with its text in the current language. */
export interface TradeText extends TradeDescription {
  readonly description?: string;
}

const CULTURES: Readonly<Record<string, string>> = { en: 'EN-US', sc: 'ZH-CN', tc: 'ZH-TW' };

/** The text of a trade in one of the app's languages, if the table has it. */
export function tradeText(
  localizations: TradeDescription['localizations'] | undefined,
  language: string | null,
): string | undefined {
  const culture = CULTURES[language ?? 'en'];
  return localizations?.find((entry) => entry.culture === culture)?.value;
}

export function translated(trades: readonly TradeDescription[], language: string | null): TradeText[] {
  return trades.map((trade) => ({ ...trade, description: tradeText(trade.localizations, language) }));
}
