/** One choice of a select control. Pages add fields of their own: the very object comes back with the choice. */
export interface SelectOption<K = string> {
  key: K;
  label: string;
  disabled?: boolean;
}

export type AnyOption = SelectOption<unknown>;

/** Options are told apart by their key alone, so a page may make its list anew, in another language for example. */
export const isSameOption = (
  one: AnyOption | null | undefined,
  other: AnyOption | null | undefined,
): boolean => !!one && !!other && one.key === other.key;

/** With equal keys, the last option stands. */
export const optionsByKey = <O extends AnyOption>(options: readonly O[]): Map<unknown, O> =>
  new Map(options.map((option) => [option.key, option]));
