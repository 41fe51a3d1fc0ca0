import type { Language } from '../language/language';
import { transLanKey } from '../language/language';

interface ServerText {
  /** Server language tag, for example "zh-hk". */
  readonly lang: string;
  readonly description: string;
  readonly subDescription?: string;
}

/** What every shaped table entry has: its text in each language of the app. */
type Described = Partial<Record<Language, string>> & {
  readonly active: boolean;
  readonly displaySeq: number;
};

/** One entry of one of the server's code tables. */
export interface CodeDescription extends Described {
  /** Name of the table. */
  readonly code: string;
  /** What records hold. */
  value: string;
  readonly codeValue?: string;
  readonly codeDescriptions: readonly ServerText[] | null;
}

/** A tag of circulars, memos and instructions. */
export interface TagDescription extends Described {
  readonly id: string | number;
  readonly circular?: boolean;
  readonly memo?: boolean;
  readonly instruction?: boolean;
  readonly tagDescriptions: readonly ServerText[] | null;
}

export interface TradeDescription {
  readonly code: string;
  readonly localizations: readonly { readonly culture: string; readonly value: string }[] | null;
}

const DEFECT_SAFETY_CODE = ['DEFECT_TYPE_SAFETY', 'DEFECT_TYPE_NON_SAFETY', 'DEFECT_TYPE_NON_SAFETY.PRC'];

/** The active entries in their order, each given its text in every language. Changes the answer's own records. */
export function formatDescs(list: CodeDescription[], texts: 'codeDescriptions'): CodeDescription[];
export function formatDescs(list: TagDescription[], texts: 'tagDescriptions'): TagDescription[];
export function formatDescs(
  list: (CodeDescription | TagDescription)[],
  texts: 'codeDescriptions' | 'tagDescriptions',
): (CodeDescription | TagDescription)[] {
  const active = list.filter((entry) => entry.active).sort((one, other) => one.displaySeq - other.displaySeq);
  for (const entry of active) {
    if ('code' in entry && DEFECT_SAFETY_CODE.includes(entry.code))
      entry.value = entry.codeValue ?? entry.value;
    const descriptions = (entry as unknown as Record<string, ServerText[] | undefined>)[texts] ?? [];
    for (const { lang, description } of descriptions) entry[transLanKey(lang)] = description;
  }
  return active;
}
